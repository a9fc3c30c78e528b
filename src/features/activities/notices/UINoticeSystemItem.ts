import { component, type Label, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    'noticeSys/UINoticeSystemItem': UINoticeSystemItem;
  }
}

/** A system that is still to open. */
export interface SystemNotice {
  icon: string;
  name: string;
  /** Condition for its opening, as text. */
  title: string;
  /** The pass that opens it. */
  score: number;
}

@component('noticeSys/UINoticeSystemItem')
export class UINoticeSystemItem extends BaseComponent {
  iconSys!: Sprite;
  nameSys!: Label;
  title!: Label;

  updateData({ icon, name, title }: SystemNotice): void {
    void this.iconSys.url(this, icon);
    this.nameSys.text = name;
    this.title.text = title;
  }
}
