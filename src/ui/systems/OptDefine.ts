import type { SceneNode } from '../../engine';

/** A node of the screen that reacts to taps. */
export interface OptItem {
  target: SceneNode | null;
}

export enum ClickOptIds {
  closeSelf = 0,
  openSysId = 1,
  openSysCId = 2,
}
