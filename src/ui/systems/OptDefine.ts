import type { SceneNode } from '../../engine';

/** What a tap on a node of the screen does. */
export interface OptItem {
  target: SceneNode | null;
}

export enum ClickOptIds {
  closeSelf = 0,
  openSysId = 1,
  openSysCId = 2,
}
