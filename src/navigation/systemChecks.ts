import { ATYPE } from '../base/ATYPE';
import { ConfigEnum } from '../base/ConfigEnum';
import { ActEType } from '../base/Define';
import { SysDefine } from '../base/SysDefine';
import { PiecemealCfgMgr } from '../config/PiecemealCfgMgr';
import { GameModel } from '../models/GameModel';
import { SystemOpen } from './SystemOpen';

const models = () => GameModel.inst;
const isAnyOpen = (...sysIds: number[]): boolean => sysIds.some((id) => SystemOpen.checkSysOpen(id));
const gift =
  (sysId: number): (() => boolean) =>
  () =>
    models().MGift.isOpenGift(sysId);

/** Additional conditions of systems, checked by their models when the player has the required progress */
export const systemChecks: ReadonlyMap<number, () => boolean> = new Map<number, () => boolean>([
  [SysDefine.S19, () => models().MAct.isLimitActOpen()],
  [SysDefine.S61, () => models().MAct.etypeExist(ActEType.CGAct)],
  [SysDefine.S62, () => models().MAct.isActOpen(ATYPE.Customized)],
  [SysDefine.S37, () => models().MCharge.isFirstRechargeOpen()],
  [SysDefine.S47, () => models().MSevenDay.isOpen()],
  [SysDefine.S48, () => models().MSevenDayTask.isOpen()],
  [
    SysDefine.S36,
    () =>
      models().MGlobal.getServerOpenDay() >=
      Number(PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.TeHuiSysOpenDay) ?? 0),
  ],
  [SysDefine.S41, () => models().MHonour.isOpenHonourSys()],
  [SysDefine.S42, () => models().MHonour.isOpenDiligenceSys()],
  [SysDefine.S72, () => models().MHonour.isOpenCompSys()],
  [SysDefine.S92, () => models().MHonour.isOpenMazeSys()],
  [SysDefine.S74, () => models().MHonour.isOpenSys()],
  [SysDefine.S45, () => isAnyOpen(SysDefine.S36, SysDefine.S40, SysDefine.S41, SysDefine.S43)],
  [SysDefine.S57, () => models().MGodWar.isOpen()],
  [SysDefine.S99, () => models().MGodWarCross.isOpen()],
  [SysDefine.S58, () => models().MActOpenSerRank.checkOpenSerRankActOpenActs().length > 0],
  [SysDefine.S60, () => models().MWitBattle.isOpen(false)],
  [SysDefine.S100, () => models().MWitBattle.isOpen(true)],
  [SysDefine.S64, () => models().MGoddess.isOpen()],
  [SysDefine.S26, () => models().MArenaPeak.isOpen()],
  [SysDefine.S101, () => models().MArenaMerge.isOpen()],
  [SysDefine.S53, gift(SysDefine.S53)],
  [SysDefine.S54, gift(SysDefine.S54)],
  [SysDefine.S55, gift(SysDefine.S55)],
  [SysDefine.S83, gift(SysDefine.S83)],
  [SysDefine.S96, gift(SysDefine.S96)],
  [SysDefine.S82, () => models().MChickenRun.getAllAids().length > 0],
  [SysDefine.BuyRndDiceEntity, () => models().MChickenRun.getAllAids().length > 0],
  [SysDefine.S84, () => models().MAct.isActOpen(ATYPE.Turntable)],
  [SysDefine.S89, () => models().MAct.isActOpen(ATYPE.heroContract)],
  [SysDefine.S88, () => models().MEggUnion.getAllOpenAids().length > 0],
  [SysDefine.EggUnionRaffle, () => models().MEggUnion.getAllOpenAids().length > 0],
  [SysDefine.S110, () => models().MEggUnion.getAllOpenAids().length > 0],
  [SysDefine.S94, () => models().MHeroReplace.isOpen()],
  [SysDefine.S95, () => models().MRuinExplorers.isOpen()],
  [SysDefine.RuinExplorersShopEntry, () => models().MRuinExplorers.isOpen()],
  [SysDefine.S104, () => models().MRole.isBooked()],
  [SysDefine.S107, () => models().MYearGoods.isOpenLoginBook()],
  [SysDefine.S109, () => models().MNewFirstRechange.IsOpen()],
  [SysDefine.S111, () => models().MEveryRechange.IsOpenEveryRecharge()],
  [SysDefine.S113, () => models().MAct.isActOpen(ATYPE.braveTower)],
  [SysDefine.S106, () => models().MTaoFight.isSystemOpen()],
]);
