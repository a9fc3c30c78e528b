import { Color, component, type Label, type Toggle } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { ItemQuality, LQualityColor } from '../../../framework/hub/GameDefine';
import type { LabelEx } from '../../../ui/display/LabelEx';

declare global {
  interface Components {
    WeaponWashAttr: WeaponWashAttr;
  }
}

const FREE = Color.parse(LQualityColor[ItemQuality.Green]);

/** A place for a washed attribute, with a toggle that locks it and words that say whether it is locked. */
@component('WeaponWashAttr')
export class WeaponWashAttr extends BaseComponent {
  /** Says when the place opens; hidden once it is open. */
  openLb!: Label;
  attrLb!: Label;
  lockDecLb!: LabelEx;
  lockTg!: Toggle;
  /** Called when the toggle is tapped; returns false to undo the change. */
  onLockTg: ((slot: number, isLocked: boolean) => boolean) | null = null;
  private slot = 0;

  override onLoad(): void {
    this.lockTg.node.on('toggle', ({ checked }) => {
      if (this.onLockTg && !this.onLockTg(this.slot, checked)) this.lockTg.setSilently(!checked);
      this.showLock();
    });
  }

  /** An open place has no `openText`. */
  onRenderOpen(slot: number, openText: string, attrText: string, color: string): void {
    this.slot = slot;
    const isOpen = openText === '';
    this.openLb.text = openText;
    this.openLb.node.active = !isOpen;
    this.attrLb.text = attrText;
    this.attrLb.color = Color.parse(color);
    this.lockDecLb.node.active = this.lockTg.node.active = isOpen;
    this.showLock();
  }

  private showLock(): void {
    const { checked } = this.lockTg;
    this.lockDecLb.languageID = checked ? Strings.s300029 : Strings.s300030;
    this.lockDecLb.label!.color = checked ? Color.WHITE : FREE;
  }
}
