import { component, type Label, type SceneNode } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    CastPropRow: CastPropRow;
  }
}

/** What a course gives now, and what it will give. */
@component('CastPropRow')
export class CastPropRow extends BaseComponent {
  nameLb!: Label;
  curLb!: Label;
  /** Hidden together when nothing comes after it. */
  next!: SceneNode;
  nextLb!: Label;

  show(name: string, now: string, next?: string): void {
    this.nameLb.text = name;
    this.curLb.text = now;
    this.next.active = next !== undefined;
    this.nextLb.text = next ?? '';
  }
}
