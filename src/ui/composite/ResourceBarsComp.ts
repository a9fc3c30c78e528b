import { component, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { ASSET } from '../../base/ASSET';

declare global {
  interface Components {
    ResourceBarsComp: ResourceBarsComp;
  }
}

/** One bar: its currency or item, whether a tap opens a way to get more, and whether the maximum is shown. */
export interface ResourceBarItem {
  /** Coins if left out. */
  proId?: ASSET;
  subId?: number;
  isShowAddBtn?: boolean;
  isShowMaxBtn?: boolean;
}

/** On the root of a screen's prefab: shows how much the player has of certain currencies and items. */
@component('ResourceBarsComp')
export class ResourceBarsComp extends BaseComponent {
  /** The parent of the bars, usually with a `Layout`. */
  parentNode!: SceneNode;
  /** The bars with which the screen opens. */
  compList: ResourceBarItem[] = [];

  /** Replaces the bars; without a list there are none. Works after the screen's `onEnter`. */
  updateBars: (list?: readonly ResourceBarItem[] | null) => void = () => {};
}
