import type { SceneNode } from '../../engine';

/** What an item of a state view changes on its target. */
export enum StateItemType {
  active,
  node,
  widget,
  layout,
  sprite,
  label,
  labelEx,
  stateView,
  uiUt,
  button,
  spLoader,
  redComp,
  helpComp,
  labelOutLine,
  labelShadow,
  greyComp,
}

/** A node and what may change on it: which properties the flags stand for depends on the type. */
export interface StateItem {
  target: SceneNode | null;
  type: StateItemType;
  bP1: boolean;
  bP2: boolean;
  bP3: boolean;
  bP4: boolean;
}
