import { PSC } from '../src/base/PSC';
import { SysDefine } from '../src/base/SysDefine';
import type { PassId } from '../src/base/tables';
import { isReached } from '../src/navigation/rules/openSystems';
import { vipLevelOf } from './features/commerce/vip';
import { refuse } from './handlers';
import type { Player } from './Player';
import { Refused } from './refusals';

/**
 * Requests that are refused until the player has reached their system; requests that only read are always allowed. A
 * new system needs a line here.
 */
const REQUESTS: readonly (readonly [system: number, ...requests: PSC[]])[] = [
  [SysDefine.S4, PSC.CreateArmy, PSC.ApplyArmy],
  [SysDefine.S6, PSC.TaskBoxReward],
  [
    SysDefine.S12,
    PSC.OfferLock,
    PSC.OfferRefresh,
    PSC.OfferAdd,
    PSC.OfferBegin,
    PSC.OfferSpeed,
    PSC.OfferDone,
  ],
  [SysDefine.S14, PSC.EquipCompose, PSC.EquipOneCompose, PSC.EquipAutoCompose],
  [SysDefine.S16, PSC.heroStarUp],
  [SysDefine.S18, PSC.recruitBuy, PSC.recruitReward],
  [
    SysDefine.S19,
    PSC.ActTaskReward,
    PSC.ActTaskSelect,
    PSC.NewActTaskReward,
    PSC.NewActTaskPr,
    PSC.ActRechargeReward,
    PSC.ActHeroGiftReward,
    PSC.NewActHeroGiftReward,
  ],
  [SysDefine.S20, PSC.DCopyBat, PSC.DCopyMop, PSC.DCopyBuy],
  [SysDefine.S21, PSC.TowerBat, PSC.TowerBuf],
  [
    SysDefine.S22,
    PSC.MazeLook,
    PSC.Maze1Step,
    PSC.Maze2Step,
    PSC.MazeLife,
    PSC.MazePBox,
    PSC.MazePass,
    PSC.MazeEnter,
  ],
  [SysDefine.S23, PSC.CampBat, PSC.TrialUp],
  [SysDefine.S24, PSC.WarCapture, PSC.WarHarry, PSC.WarClear, PSC.WarRefresh],
  [SysDefine.S25, PSC.GetArenaRival, PSC.ArenaChallenge],
  [SysDefine.S26, PSC.TopArenaRival, PSC.TopArenaChallenge, PSC.TopArenaLevelReward],
  [SysDefine.S27, PSC.heroReset, PSC.heroReborn, PSC.clearRebornTs],
  [
    SysDefine.S28,
    PSC.stoneWear,
    PSC.stoneHero,
    PSC.stoneSuit,
    PSC.stoneLevelup,
    PSC.stoneSell,
    PSC.stonetrans,
  ],
  [SysDefine.S29, PSC.weaponWear, PSC.weaponLevelup, PSC.weaponUpgrade, PSC.weaponWash, PSC.weaponReset],
  [SysDefine.S30, PSC.AbyssComp, PSC.AbyssBat, PSC.AbyssEnd],
  [SysDefine.S31, PSC.UnlockAltar, PSC.UpAltar, PSC.ClearAlterCd],
  [SysDefine.S33, PSC.BuyCoin],
  [SysDefine.S35, PSC.stoneBarter],
  [SysDefine.S36, PSC.getTehuiGift],
  [SysDefine.S47, PSC.SevenRewardGet],
  [SysDefine.S48, PSC.Task7dAward, PSC.Task7dBox, PSC.Task7dGift],
  [
    SysDefine.S50,
    PSC.BeastIslandBat,
    PSC.BeastIslandBuyEnergy,
    PSC.BeastAchieveReward,
    PSC.BeastPlunder,
    PSC.BeastPlunderCancel,
    PSC.BeastPlunderAdd,
    PSC.BeastPlunderBox,
    PSC.BeastPlunderReward,
  ],
  [SysDefine.S51, PSC.getAchieveReward],
  [SysDefine.S52, PSC.getWheelAward],
  [SysDefine.S56, PSC.heroAwake],
  [SysDefine.S57, PSC.GodWarGuess],
  [SysDefine.S58, PSC.ActRankBox],
  [SysDefine.S59, PSC.SmashEgg, PSC.getEggPointReward],
  [SysDefine.S60, PSC.WitBattleComp, PSC.WitBattleChange, PSC.WitBattleAddComp, PSC.WitBattleSubComp],
  [SysDefine.S62, PSC.ActCustomizedSelect, PSC.ActCustomizedFree],
  [SysDefine.S63, PSC.orientDraw, PSC.orientSelect, PSC.orientBuy],
  [SysDefine.S64, PSC.GoddessDraw, PSC.GoddessRefresh, PSC.GoddessScoreReward],
  [SysDefine.S68, PSC.MLGetGoal],
  [
    SysDefine.S70,
    PSC.BeastsLoftEquip,
    PSC.BeastsLoftBtLvUp,
    PSC.BeastsLoftEqLvUp,
    PSC.BeastsLoftEqStUp,
    PSC.BeastsLoftEqResolve,
  ],
  [SysDefine.S71, PSC.chickTease, PSC.chickPgs],
  [SysDefine.S77, PSC.WorshipDraw],
  [
    SysDefine.S82,
    PSC.ActChickenRunEnter,
    PSC.ActChickenRunUsedice,
    PSC.ActChickenRunSelectBuff,
    PSC.ActChickenRunBuyDice,
    PSC.ActChickenRunRewards,
  ],
  [SysDefine.S84, PSC.TurntableDraw, PSC.TurntableBuy],
  [
    SysDefine.S88,
    PSC.EggLeagueChooseCamp,
    PSC.EggLeagueDraw,
    PSC.EggLeagueBuy,
    PSC.EggLeagueSelect,
    PSC.EggLeagueAtk,
    PSC.EggLeagueUseTools,
  ],
  [SysDefine.S89, PSC.HeroContractSign],
  [SysDefine.S90, PSC.CastStudyCourse, PSC.CastFastStudy, PSC.CastCompose],
  [SysDefine.S94, PSC.HeroReplace],
  [SysDefine.S95, PSC.MysteriousEnter],
  [SysDefine.S97, PSC.CarnieBoxReward],
  [SysDefine.S98, PSC.SheepEnter, PSC.SheepGetTool, PSC.SheepUseTool, PSC.SheepEnd],
  [SysDefine.S99, PSC.GodWarCrossGuess],
  [
    SysDefine.S101,
    PSC.CompArenaMatch,
    PSC.CompArenaBoxReward,
    PSC.CompArenaGradeReward,
    PSC.CompArenaWorship,
  ],
  [
    SysDefine.S106,
    PSC.HegemonyCapture,
    PSC.HegemonyAtk,
    PSC.HegemonyDetect,
    PSC.HegemonyAward,
    PSC.HegemonyCancle,
    PSC.HegemonyHpBuy,
    PSC.HegemonyNiceOpen,
    PSC.HegemonyArmyPalace,
    PSC.HegemonyUseItem,
  ],
  [SysDefine.S108, PSC.HeroRecommendReward],
  [SysDefine.S112, PSC.DailyChargeFree, PSC.DailyChargeAward],
  [SysDefine.S113, PSC.BraveTowerComp, PSC.BraveTowerBoxesReward, PSC.BraveTowerSetItems],
  [SysDefine.S114, PSC.FamePraise],
  [SysDefine.S115, PSC.PillsExercise, PSC.PillsExceed],
];
const systemOf = new Map(
  REQUESTS.flatMap(([system, ...ids]) => ids.map((id): [number, number] => [id, system])),
);

/** Whether a player with this last won pass, level and VIP level has reached a system. */
export const opensAt = (sysId: number, pass: PassId, level: number, vip = 0): boolean =>
  isReached(sysId, { pass, level, vip });

export const hasReached = (player: Player, sysId: number): boolean => {
  const { mlineId, level } = player.view.role;
  return opensAt(sysId, mlineId, level, vipLevelOf(player));
};

/** Refuses a request whose system the player has not reached. */
export function checkSystem(player: Player, request: PSC): void {
  const system = systemOf.get(request);
  if (system !== undefined && !hasReached(player, system)) refuse(Refused.early);
}
