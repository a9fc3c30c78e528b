import { component } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';
import { XiaoData } from './XiaoData';

declare global {
  interface Components {
    'xiaoXiao/UILight': UILight;
  }
}

/** The marks that outline a board: edges of a cell, its outer corners, and pieces that fill inner corners. */
export enum LightDirection {
  left = 0,
  right = 1,
  up = 2,
  down = 3,
  leftUp = 4,
  leftDown = 5,
  rightUp = 6,
  rightDown = 7,
  leftDown_leftUp = 8,
  leftDown_rightDown = 9,
  rightDown_leftDown = 10,
  rightDown_rightUp = 11,
}

/** How a mark is changed. */
export enum SwitchDirction {
  /** Lengthens the mark across the gap, up to the next cell's mark. */
  addLen = 0,
  leftUp = 1,
  leftDown = 2,
  rightUp = 3,
  rightDown = 4,
  none = 5,
}

export interface LightData {
  dic: LightDirection;
  show: boolean;
  switch?: SwitchDirction;
}

/** Extra length of a lengthened edge, besides the gap: the room that is otherwise left for the cell's corner. */
const LENGTHENED = 20;

/** One mark of a cell. */
@component('xiaoXiao/UILight')
export class UILight extends BaseComponent {
  direction = LightDirection.left;

  private size: { x: number; y: number } | null = null;

  updateData(data?: LightData | null): void {
    const { node } = this;
    node.active = data?.show === true;
    if (!node.active) return;
    this.size ??= node.size;
    if (data!.switch === SwitchDirction.addLen)
      node.setSize(this.size.x + LENGTHENED + XiaoData.MIDDLE, this.size.y);
  }
}
