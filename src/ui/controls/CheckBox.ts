import { component, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    CheckBox: CheckBox;
  }
}

export enum CBMode {
  none,
  half_select,
  all_select,
}

/** A check box. A tap turns it on or off; only code can set it to half. */
@component('CheckBox', { copies: ['select'] })
export class CheckBox extends BaseComponent {
  halfSprite!: Sprite;
  allSprite!: Sprite;
  /** Called with the new state after each tap. */
  onCheckBoxClick: ((state: CBMode) => void) | null = null;

  private state = CBMode.none;

  override onLoad(): void {
    this.node.on('click', this.toggle, this);
    this.show();
  }

  get select(): CBMode {
    return this.state;
  }

  set select(state: CBMode) {
    if (state === this.state) return;
    this.state = state;
    if (this.life.loaded) this.show();
  }

  private toggle(): void {
    this.select = this.state === CBMode.all_select ? CBMode.none : CBMode.all_select;
    this.onCheckBoxClick?.(this.state);
  }

  private show(): void {
    this.halfSprite.node.active = this.state === CBMode.half_select;
    this.allSprite.node.active = this.state === CBMode.all_select;
  }
}
