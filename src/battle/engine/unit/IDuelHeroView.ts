import type { Point } from '../defs/rows';
import type { IDuelBloodView } from './IDuelBloodView';

/** The picture of one unit. */
export interface IDuelHeroView {
  /** Moves on by one view frame; the speed is that of an engine tick. */
  runTick(speed: number): void;
  setAnimation(track: number, name: string, loop: boolean): void;
  setRunSkelAnim(value: boolean): void;
  /** The battle speed has changed. */
  setTimeScale(): void;
  /** Calls back once the death of a unit marked dead has been shown; the view then leaves unless it is to stay. */
  setSkelDieActionEndCallback(callback: () => void, keepView?: boolean): void;
  setIsDie(isDie: boolean): void;
  getHeroBloodView(): IDuelBloodView | null;
  hurtChangeRed(): void;
  changeRedRevert(delayed: boolean): void;
  /** The unit is badly hurt from now on. */
  skelPvpChangeSkin(): void;
  playInjuredAction(isHeavy: boolean): void;
  /** Nothing once the view is gone. */
  getViewPos(): Point | undefined;
  removeSelf1(): void;
  /** Comes to the front. */
  updateSiblingIndex(): void;
  setShadowActive(isActive: boolean): void;
  /** Knocks the body back. */
  PlayHeroFly(distance: number, seconds: number): void;
  updateBuffNodePosition(): void;
}
