import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    UIPushBtnItem: UIPushBtnItem;
  }
}

/** A tab: all privileges with the same picture. */
export interface GiftTab {
  /** The name of the picture. */
  id: string;
  bgUrl: string;
  name: string;
}

@component('UIPushBtnItem')
export class UIPushBtnItem extends BaseComponent {
  bg!: Sprite;
  nameLb!: Label;
  mark!: SceneNode;

  updateData({ name, bgUrl }: GiftTab): void {
    this.nameLb.text = name;
    void this.bg.url(this, bgUrl);
  }

  selectState(isSelected: boolean): void {
    this.mark.active = isSelected;
  }
}
