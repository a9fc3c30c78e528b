import { component, type Label, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    CastPropRow: CastPropRow;
  }
}

/** A bonus of a course, now and at the next level. */
@component('CastPropRow')
export class CastPropRow extends BaseComponent {
  nameLb!: Label;
  curLb!: Label;
  /** Parent of the next value; hidden if there is none. */
  next!: SceneNode;
  nextLb!: Label;

  /** At the highest level, the current value begins where it ends at others. */
  show(name: string, now: string, next?: string, isTop = next === undefined): void {
    this.nameLb.text = name;
    this.curLb.text = now;
    this.curLb.node.anchorX = isTop ? 0 : 1;
    this.next.active = next !== undefined;
    this.nextLb.text = next ?? '';
  }
}
