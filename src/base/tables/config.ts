/*
 * Gives each row of the parameter table its own value type, because the single column `parm` holds
 * numbers, assets, lists and tuples depending on the row. `ConfigParms` is the map from a row's
 * number, mostly named through `ConfigEnum`, to that type, and `ConfigRow` uses the union of all
 * its entries. Code that knows which row it wants can index `ConfigParms` with the enum member and
 * get the exact form. A new parameter needs an entry here before its value can be typed that way.
 */
import type { ConfigEnum } from '../ConfigEnum';
import type { Asset, PassId, PropertyPair, TextId } from './words';

declare module './index' {
  interface Tables {
    Config: ConfigRow;
  }
}

/** The types of the parameter table's values, by row. */
export interface ConfigParms {
  [ConfigEnum.Rename]: Asset;
  /**
   * The value is still a list where only the first number counts, so it is read as `parm[0]`;
   * using the list itself as a number would go wrong once it had more than one entry.
   */
  [ConfigEnum.HandUpTimeMax]: number[]; // only the first is read
  [ConfigEnum.InitMaxHeroCount]: number[]; // only the first is read
  [ConfigEnum.BuyMaxHeroCountCost]: number[];
  [ConfigEnum.BuyMaxHeroCount]: number[]; // only the first is read
  [ConfigEnum.MaxHeroCountCeil]: number[]; // only the first is read
  [ConfigEnum.HeroQua2StarCeil]: number[];
  [ConfigEnum.HeroStar2LvCeil]: number[];
  [ConfigEnum.llPagodaExpend]: Asset[];
  [ConfigEnum.HeroStoneUpLv]: number[];
  [ConfigEnum.HeroStoneExp]: number[]; // only the first is read
  [ConfigEnum.HeroStoneSellExp]: number[]; // only the first is read
  [ConfigEnum.HeroClassByStar]: number[]; // only the first is read
  [ConfigEnum.HeroRebornCD]: number;
  [ConfigEnum.ClearHeroRebornCD]: Asset[];
  [ConfigEnum.HeroRebornCost]: Asset;
  [ConfigEnum.HeroRebornStar]: number[]; // only the first is read
  [ConfigEnum.HeroResolveYh]: number[];
  [ConfigEnum.WeaponWashCost]: Asset;
  [ConfigEnum.WeaponWashCostByLock]: Asset[];
  [ConfigEnum.MazeSJRewards]: Asset;
  [ConfigEnum.ShenHaloAttr]: PropertyPair[];
  /**
   * The type doesn't enforce the length, so code that counts on six entries relies on the data.
   */
  [ConfigEnum.WeaponAttr]: number[]; // six property keys
  [ConfigEnum.WeaponReset]: Asset;
  [ConfigEnum.WeaponOpen]: number[]; // only the first is read
  [ConfigEnum.AbyssCostItem]: Asset;
  [ConfigEnum.AbyssRecoveryMax]: number;
  [ConfigEnum.AbyssRecoveryCD]: number; // seconds
  [ConfigEnum.AbyssCostDiamond]: Asset;
  [ConfigEnum.AltarNum]: number;
  [ConfigEnum.AltarUnLockCost]: number[][];
  [ConfigEnum.AltarTimeCost]: number;
  [ConfigEnum.AltarTime]: number;
  [ConfigEnum.AltarHourDownCost]: number;
  [ConfigEnum.TaskDayPg]: number[];
  [ConfigEnum.TaskRewardForDay]: Asset[][];
  [ConfigEnum.TaskPoint]: Asset;
  [ConfigEnum.LibFilter]: number[];
  [ConfigEnum.LibFixedParam]: [quality: number, level: number, star: number][];
  [ConfigEnum.MainCityShowRank]: number[];
  [ConfigEnum.DuelLostWays]: number[];
  [ConfigEnum.MaxRecruitNum]: number;
  [ConfigEnum.XiaoTipToolDialog]: [first: PassId, last: PassId];
  [ConfigEnum.NextOpenByPassId]: number;
  /**
   * Keyed by the row's number itself, as are 115 and 134; a lookup has to use the literal.
   */
  54: number[];
  [ConfigEnum.MLineHandupReward]: number;
  /**
   * With [4, 10], the spins per day are `parm[1]`, which is 10.
   */
  [ConfigEnum.Turntable]: number[]; // the second number is the spins per day
  [ConfigEnum.FrdSeachMaxLenght]: number;
  [ConfigEnum.TeHuiSysOpenDay]: number;
  [ConfigEnum.NameMinLenght]: number;
  [ConfigEnum.XiaoBattleShake]: number[]; // five numbers
  [ConfigEnum.XiaoBattleScale]: number;
  [ConfigEnum.XiaoTipSP]: [pass: PassId, image: number][];
  [ConfigEnum.XiaoTip]: [text: TextId, picture: number][];
  [ConfigEnum.PvpTip]: [text: TextId, picture: number][];
  /**
   * Entries have one or two numbers: [3] names a kind alone, [3, 12] a kind and a sub id. Check
   * the length before reading the second.
   */
  [ConfigEnum.PreciousTx]: ([kind: number] | [kind: number, subId: number])[];
  [ConfigEnum.XiaoADOpen]: number;
  [ConfigEnum.XiaoADAddStep]: number;
  [ConfigEnum.XiaoADAddMaxStep]: number;
  [ConfigEnum.XiaoADDayMaxStep]: number;
  /**
   * An entry [60, 5] pairs a span of 60 seconds with a limit of 5 messages.
   */
  [ConfigEnum.ChatMsgMax]: [seconds: number, mostMessages: number][]; // three entries
  [ConfigEnum.ChatMaxStr]: number;
  [ConfigEnum.HeroAwakeStarQu]: [unlockStar: number, highestStar: number];
  [ConfigEnum.HeroAwakeCondition]: [star: number, count: number][];
  [ConfigEnum.ChatSendWait]: number;
  [ConfigEnum.ChatTimeDis]: number;
  [ConfigEnum.ChatWorldNeedLv]: number;
  [ConfigEnum.SevenDay7AfterHid]: number;
  [ConfigEnum.ADNum]: number;
  [ConfigEnum.XiaoStepTips]: number[]; // five numbers
  [ConfigEnum.LLPagodaSkillADNum]: number;
  [ConfigEnum.MLineDiaSpeed]: number;
  /**
   * The asset for entry 2 is `parm[2][0]`; further assets in the same entry have no effect.
   */
  [ConfigEnum.MLineDiaSpeedCost]: Asset[][]; // only the first of each entry is read
  [ConfigEnum.MLineAdvSpeed]: number;
  [ConfigEnum.MLineSpeedTime]: number[][];
  [ConfigEnum.MlineStepToMainCity]: number;
  [ConfigEnum.EmbattleEdit]: [systemId: number, teamType: number, teamIndex: number][];
  [ConfigEnum.openXWeapon]: number[];
  [ConfigEnum.xiaoMergeSound]: string[][]; // four lists
  /**
   * An entry [[3, 7], [4, 5]] holds the move from 3 to 7 and its cells 4 and 5. `lintData201` has
   * the same form, so code can handle both alike.
   */
  [ConfigEnum.lintData]: [move: [from: number, to: number], cells: number[]][];
  [ConfigEnum.stoneMaxNum]: number;
  [ConfigEnum.stoneSellMaxNum]: number;
  [ConfigEnum.quickPlayDuel]: number;
  [ConfigEnum.chatArrs]: TextId[];
  [ConfigEnum.shortcutReward]: Asset[];
  [ConfigEnum.deeplink]: Asset[];
  115: Asset[];
  [ConfigEnum.ruinExplorersTip]: [text: TextId, picture: number][];
  [ConfigEnum.assistHeroText]: [customData: number, text: TextId][];
  [ConfigEnum.heroLvUpMulLimit]: number;
  [ConfigEnum.lintData201]: [move: [from: number, to: number], cells: number[]][];
  /**
   * A pair of lists, not a list of pairs: all passes are in `parm[0]` and all texts in `parm[1]`.
   */
  134: [passes: PassId[], texts: TextId[]];
  [ConfigEnum.duelLostTips]: number;
  [ConfigEnum.pvpDiImg]: [number[], string[]];
  [ConfigEnum.stopQuickDuel]: number[];
}

export interface ConfigRow {
  config_id: number;
  /**
   * The union of all the forms. As `config_id` is a plain number, comparing it with an enum member
   * doesn't narrow this column; the type has to come from `ConfigParms`.
   */
  parm: ConfigParms[keyof ConfigParms];
}
