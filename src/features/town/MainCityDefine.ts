import { ATYPE } from '../../base/ATYPE';
import { ActEType } from '../../base/Define';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Switch } from '../../launcher/Switch';
import { GameModel } from '../../models/GameModel';
import { SystemOpen } from '../../navigation/SystemOpen';

/** The lists of systems on the screens of the town and the land around it. */
export enum MainCityPosType {
  System = 1,
  /** The column on the right. */
  RightAct = 2,
  /** The row at the top. */
  TopAct = 3,
}

/** An icon of a list: a system, or one of its activities or gifts. */
export interface MainCityEntry {
  sysId: number;
  /** The kind of gift or the id of the activity, -1 for none. */
  type: number;
  /** Id of the gift, -1 for none. */
  gid: number;
  /** The kind of ranking on a new server. */
  etype?: number;
}

/** Name of an icon's node, which the tutorial uses to find it. */
export const nameOfIcon = (sysId: number): string => `system${sysId}`;

/** Systems that have one entry for each of their activities. */
export const sysIdToActType: ReadonlyMap<number, ATYPE> = new Map([
  [SysDefine.S60, ATYPE.ActWitBattle],
  [SysDefine.S62, ATYPE.Customized],
  [SysDefine.S64, ATYPE.ActGoddess],
  [SysDefine.S82, ATYPE.ChickenRun],
  [SysDefine.S84, ATYPE.Turntable],
  [SysDefine.S88, ATYPE.EggLeague],
  [SysDefine.S89, ATYPE.heroContract],
  [SysDefine.S91, ATYPE.holidayOrder],
  [SysDefine.S94, ATYPE.heroDisplace],
  [SysDefine.S95, ATYPE.Mysterious],
  [SysDefine.S100, ATYPE.CrossActWitBattle],
  [SysDefine.S105, ATYPE.Timelimitedgift],
  [SysDefine.S110, ATYPE.CrossEggLeague],
  [SysDefine.S113, ATYPE.braveTower],
]);

const NONE = -1;
const SECOND_RANKING = 2;

type Entries = (sysId: number) => MainCityEntry[];

const entry = (sysId: number, type = NONE, gid = NONE): MainCityEntry => ({ sysId, type, gid });

const gifts: Entries = (sysId) =>
  GameModel.inst.MGift.getGiftEnterData(sysId).map(({ giftType, gid }) => entry(sysId, giftType, gid));

const witBattles =
  (isCross: boolean): Entries =>
  (sysId) =>
    GameModel.inst.MWitBattle.getWitBattleEnterData(isCross).map((aid) => entry(sysId, aid));

const rankings: Entries = (sysId) => {
  const kinds = GameModel.inst.MActOpenSerRank.checkOpenSerRankActOpenActs().map(({ etype }) =>
    etype === SECOND_RANKING ? SECOND_RANKING : 1,
  );
  return [...new Set(kinds)].sort().map((etype) => ({ ...entry(sysId), etype }));
};

const onlyIf =
  (isThere: () => boolean): Entries =>
  (sysId) =>
    isThere() ? [entry(sysId)] : [];

const SPECIAL: ReadonlyMap<number, Entries> = new Map([
  [SysDefine.S53, gifts],
  [SysDefine.S54, gifts],
  [SysDefine.S55, gifts],
  [SysDefine.S96, gifts],
  [SysDefine.S60, witBattles(false)],
  [SysDefine.S100, witBattles(true)],
  [SysDefine.S58, rankings],
  [SysDefine.S61, onlyIf(() => GameModel.inst.MAct.getConventionalActList(ActEType.CGAct).length > 0)],
  [SysDefine.S102, onlyIf(() => GameModel.inst.MRole.isShortcut())],
  [SysDefine.S103, onlyIf(() => GameModel.inst.MRole.isToDeeplink())],
  [SysDefine.S104, onlyIf(() => GameModel.inst.MRole.isBooked())],
  [SysDefine.S107, onlyIf(() => GameModel.inst.MYearGoods.isOpenLoginBook())],
]);

function entriesOf(sysId: number): MainCityEntry[] {
  const special = SPECIAL.get(sysId);
  if (special) return special(sysId);
  const atype = sysIdToActType.get(sysId);
  if (atype === undefined) return [entry(sysId)];
  return GameModel.inst.MAct.getActByAtype(atype).map(({ aid }) => entry(sysId, aid));
}

/** The icons that a list currently shows, in order. */
export function getMainCityListSysIds(area: MainCityPosType): MainCityEntry[] {
  const rows = RefDataMgr.inst.getRefData(Ref.SystemOps) ?? [];
  return rows
    .filter((row) => row.area === area)
    .sort((a, b) => a.sort - b.sort)
    .map(({ system }) => system)
    .filter((id) => SystemOpen.checkSysOpen(id) && (id !== SysDefine.S78 || Switch.isShare))
    .flatMap(entriesOf);
}
