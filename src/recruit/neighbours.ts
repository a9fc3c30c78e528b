import type { ModelLib } from '../heroes/ModelLib';
import { HeroHelper } from '../heroes/HeroHelper';
import { GameModel } from '../models/GameModel';

/*
 * What recruitment needs of features that are still to come, each with the little that is asked of it.
 */

/** A hero who may be new to the player. */
export interface GetHeroRecord {
  hid: number;
  star?: number;
  callBack?: () => void;
}

interface HeroLib {
  initTempAllHids(): void;
  showGetHero(record: GetHeroRecord, open?: boolean): boolean;
}

const libOf = () => GameModel.inst.MLib as ModelLib & Partial<HeroLib>;

/** Remembers which families the player has collected before a draw. */
export const initTempAllHids = (): void => libOf().initTempAllHids?.();
/** Whether the hero gets a show as a new one; with the flag it opens at once. */
export const showGetHero = (record: GetHeroRecord, open = true): boolean =>
  libOf().showGetHero?.(record, open) ?? false;

interface Resolver {
  autoResolve(eids: readonly number[]): void;
}

/** Resolves those of the heroes who are weak. */
export const autoResolve = (eids: readonly number[]): void =>
  (HeroHelper.inst as HeroHelper & Partial<Resolver>).autoResolve?.(eids);

/** Whether a draw has brought what an activity gives besides. */
export const isRewardType = (_item: { proId: number; subId: number }): boolean => false;
