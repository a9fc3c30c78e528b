import { RecruitType } from '../../base/Define';
import type { Rec } from '../../net/schema/fields';

/** The pools in the order of their tabs. */
export const POOLS: readonly number[] = [RecruitType.RT_Legend, RecruitType.RT_Normal, RecruitType.RT_Heart];

/** Kinds of pools, for the names of the tabs. */
export enum RecruitHeroType {
  pt = 0,
  cs = 1,
  ax = 2,
}

export const One = 1;
export const Ten = 10;

/** Parameter of the result screens. */
export interface RecruitResultParam {
  /** The system of the draw: recruitment or blessing. */
  sysId: number;
  /** The heroes or items drawn, in the order in which they are shown. */
  reward: Rec<'AssetItem'>[];
  rcid: number;
  showChickenGifts: boolean;
  /** Ids (eid) of the new heroes. */
  heroEids?: number[];
}
