import type { SceneNode } from '../../engine';

/** The kind of change that an item of a state view makes to its target. */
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

/** A node and what a state may change on it. The meaning of the flags depends on the type. */
export interface StateItem {
  target: SceneNode | null;
  type: StateItemType;
  bP1: boolean;
  bP2: boolean;
  bP3: boolean;
  bP4: boolean;
}
