import { GodWarStageType } from '../../base/Define';
import { Ref } from '../../base/Ref';
import { SysDefine } from '../../base/SysDefine';
import type { GodWarRewardRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { GameMgr } from '../../framework/hub/GameMgr';
import { GameModel } from '../../models/GameModel';
import { SystemOpen } from '../../navigation/SystemOpen';
import { CrossArea, HalfArea } from './GodWarDefine';
import { posToRank } from './rules/positions';

const AREA_OF_SCREEN: Readonly<Record<number, CrossArea>> = {
  [SysDefine.GodWarCrossFight1]: CrossArea.One,
  [SysDefine.GodWarCrossFight2]: CrossArea.Tow,
  [SysDefine.GodWarCrossFight3]: CrossArea.Three,
  [SysDefine.GodWarCrossFight4]: CrossArea.Four,
  [SysDefine.GodWarCrossFightFinal]: CrossArea.Final,
};

const TITLES: Readonly<Record<number, number>> = {
  1: Strings.s2420010,
  2: Strings.s2420011,
  4: Strings.s2420012,
  8: Strings.s2420013,
  16: Strings.s2420014,
  32: Strings.s2420055,
};

/** Names of the rounds, before and during the fights, by the number of places that a round leads to. */
const ROUNDS: Readonly<Record<number, readonly [before: number, during: number]>> = {
  1: [Strings.s2420023, Strings.s2420045],
  2: [Strings.s2420022, Strings.s2420046],
};
const EARLY_ROUND = [Strings.s2420021, Strings.s2420047] as const;

const rowsOf = (table: typeof Ref.GodWarReward | typeof Ref.GodWarCrossReward): GodWarRewardRow[] => [
  ...(RefDataMgr.inst.getRefDic(table)?.values() ?? []),
];

/** The place up to number `last` that a player reaches from this place by winning. */
function ancestor(pos: number, last: number): number {
  let at = pos;
  while (at > last) at = Math.floor(at / 2);
  return at;
}

/**
 * The places of a part of the bracket, last round first: `count` places before number `end`, and the places
 * that their winners reach.
 */
function pits(end: number, count: number, levels: number): number[] {
  let row = Array.from({ length: count }, (_, i) => end - count + i);
  const rows = [row];
  for (let level = 0; level < levels; level++) {
    row = row.filter((_, i) => i % 2 === 0).map((pos) => Math.floor(pos / 2));
    rows.unshift(row);
  }
  return rows.flat();
}

const HALVES: Readonly<Record<HalfArea, readonly number[]>> = {
  [HalfArea.None]: [],
  [HalfArea.Top]: pits(24, 8, 2),
  [HalfArea.Bot]: pits(32, 8, 2),
  [HalfArea.Final]: pits(8, 4, 2),
};
const GROUPS: Readonly<Record<CrossArea, readonly number[]>> = {
  [CrossArea.None]: [],
  [CrossArea.One]: pits(40, 8, 2),
  [CrossArea.Tow]: pits(48, 8, 2),
  [CrossArea.Three]: pits(56, 8, 2),
  [CrossArea.Four]: pits(64, 8, 2),
  [CrossArea.Final]: pits(16, 8, 3),
};

/** Rules that both god wars share. */
export const GodWarHelper = {
  posToRank,

  getAllRewardCfg: (): GodWarRewardRow[] => rowsOf(Ref.GodWarReward),
  getAllCrossRewardCfg: (): GodWarRewardRow[] => rowsOf(Ref.GodWarCrossReward),
  getRewardCfg: (rank: number): GodWarRewardRow | undefined =>
    rowsOf(Ref.GodWarReward).find(({ id }) => id === rank),
  getCrossRewardCfg: (rank: number): GodWarRewardRow | undefined =>
    rowsOf(Ref.GodWarCrossReward).find(({ id }) => id === rank),

  posToArea(pos: number): HalfArea {
    const at = ancestor(pos, 3);
    return at === 2 ? HalfArea.Top : at === 3 ? HalfArea.Bot : HalfArea.None;
  },
  posToCrossArea(pos: number): CrossArea {
    const at = ancestor(pos, 7);
    return at >= 4 ? at - 3 : CrossArea.None;
  },
  sysIdToCrossArea: (sysId: number): CrossArea => AREA_OF_SCREEN[sysId] ?? CrossArea.None,

  /** The places of a part, in the order of its screen's slots. */
  getPitPoss: (area: HalfArea): readonly number[] => HALVES[area],
  getCrossPitPoss: (area: CrossArea): readonly number[] => GROUPS[area],

  /** Text of the countdown to a round; `rank` is the number of places that the round leads to. */
  getNextRankCdDec(isDueling: boolean, rank: number): string {
    const [before, during] = ROUNDS[rank] ?? EARLY_ROUND;
    return TextLanguage.getText(isDueling ? during : before, rank);
  },

  getRankRewardDec(rank: number): string {
    const title = TITLES[rank];
    return title === undefined ? '' : TextLanguage.getText(title);
  },

  /** Opens the banner in the town that announces the war; returns false when no war is announced. */
  async showBanner(): Promise<boolean> {
    const isOver = GameModel.inst.MGodWar.stageType === GodWarStageType.Dispaly;
    if (isOver || !SystemOpen.checkSysOpen(SysDefine.S57)) return false;
    await GameMgr.inst.sendMsgToCreater(SysDefine.GodWarBanner);
    return true;
  },
};
