import { component, type List, type SceneNode } from '../../engine';
import { updateAlignmentNode } from '../../framework/common/uiNodes';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'WeaponTool/UIXiaoWeaponHand': UIXiaoWeaponHand;
  }
}

const HEIGHT = 40;
const SEGMENT = 58;

/** The line from a weapon to the finger that aims it. */
@component('WeaponTool/UIXiaoWeaponHand')
export class UIXiaoWeaponHand extends BaseComponent {
  nodeParent!: SceneNode;
  list!: List;

  /** `angle` in degrees. */
  updateWidth(length: number, angle: number): void {
    this.nodeParent.setSize(length, HEIGHT);
    this.nodeParent.angle = angle;
    updateAlignmentNode(this.node);
    this.list.numItems = Math.floor(length / SEGMENT);
  }
}
