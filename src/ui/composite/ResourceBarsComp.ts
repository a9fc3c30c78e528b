import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { ASSET } from '../../base/ASSET';

declare global {
  interface Components {
    ResourceBarsComp: ResourceBarsComp;
  }
}

/** One bar: what it counts, whether a tap on it leads to more, and whether it also shows how much there can be. */
export interface ResourceBarItem {
  /** Coins, unless it says otherwise. */
  proId?: ASSET;
  subId?: number;
  isShowAddBtn?: boolean;
  isShowMaxBtn?: boolean;
}

/** Stands on the root of a screen's prefab: shows what the player has of some currencies and items. */
@component('ResourceBarsComp')
export class ResourceBarsComp extends BaseComponent {
  /** Holds the bars, usually with a `Layout`. */
  parentNode!: SceneNode;
  /** Those that the screen opens with. */
  compList: ResourceBarItem[] = [];

  /** Shows these bars instead; without a list none. Works from the screen's `onEnter` on. */
  updateBars: (list?: readonly ResourceBarItem[] | null) => void = () => {};
}
