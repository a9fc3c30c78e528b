import type { DuelHeroData } from './DuelHeroData';

/** The animation of one skill cast. */
export interface ISkillAnimView {
  /** The view calls the handler once, when its animation ends; the view is then finished. */
  setSkillOverHandler(handler: (skillId: number, target: DuelHeroData) => void): void;
  /** PvP: the view calls the handler at each hit; with projectiles, with their number and how many have arrived. */
  setHurtOverHandler(handler: (trajectoryAllNum?: number, trajectoryNum?: number) => void): void;
  isOver(): boolean;
}
