import type { Rec } from '../../net/schema/fields';

/** The pools of the recruit screen, by their row. */
export const RecruitPool = { normal: 10, legend: 20, heart: 30 } as const;
/** In the order of their tabs. */
export const POOLS: readonly number[] = [RecruitPool.legend, RecruitPool.normal, RecruitPool.heart];

/** The kinds of pools as their tabs name them. */
export enum RecruitHeroType {
  pt = 0,
  cs = 1,
  ax = 2,
}

export const One = 1;
export const Ten = 10;

/** What a result screen is opened with. */
export interface RecruitResultParam {
  /** The system that drew: recruitment or a blessing. */
  sysId: number;
  /** In the order in which they are revealed. */
  reward: Rec<'AssetItem'>[];
  rcid: number;
  showChickenGifts: boolean;
  /** Of the heroes that have joined. */
  heroEids?: number[];
}

/** A draw that shows a legend has an opening of its own. */
export const LEGEND = 3;
/** The stars that a pool's prize for its score has. */
export const PRIZE_STAR = 50;
