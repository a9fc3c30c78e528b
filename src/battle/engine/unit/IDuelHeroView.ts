import type { Point } from '../defs/rows';
import type { IDuelBloodView } from './IDuelBloodView';

/** The picture of one unit. */
export interface IDuelHeroView {
  /** Moves the view by one frame; the speed is given per engine tick. */
  runTick(speed: number): void;
  setAnimation(track: number, name: string, loop: boolean): void;
  setRunSkelAnim(value: boolean): void;
  /** Called when the battle speed has changed */
  setTimeScale(): void;
  /** Calls `callback` once the death of the unit has been shown, then removes the view unless `keepView` is set. */
  setSkelDieActionEndCallback(callback: () => void, keepView?: boolean): void;
  setIsDie(isDie: boolean): void;
  getHeroBloodView(): IDuelBloodView | null;
  hurtChangeRed(): void;
  changeRedRevert(delayed: boolean): void;
  /** Shows the unit as badly injured from now on. */
  skelPvpChangeSkin(): void;
  playInjuredAction(isHeavy: boolean): void;
  /** Undefined once the view has been removed */
  getViewPos(): Point | undefined;
  removeSelf1(): void;
  /** Brings the view to the front. */
  updateSiblingIndex(): void;
  setShadowActive(isActive: boolean): void;
  /** Knocks the body back. */
  PlayHeroFly(distance: number, seconds: number): void;
  updateBuffNodePosition(): void;
}
