import { clock, component, type SceneTouch } from '../../engine';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import type { WeaponSlot } from '../board/XDefine';
import type { TouchKind, UIWeaponItem } from './UIWeaponItem';

declare global {
  interface Components {
    'WeaponTool/UIWeaponContent': UIWeaponContent;
  }
}

/** Seconds from a press to aiming. */
const AIM = 0.2;
const USED = 3061000;

/** The weapons that the player carries on this board. A press that lasts aims. */
@component('WeaponTool/UIWeaponContent')
export class UIWeaponContent extends BaseComponent {
  item: UIWeaponItem[] = [];
  selectIndex = -1;
  /** The board's: it aims with the touch. */
  showHandTipView: (slot: number, kind: TouchKind, touch: SceneTouch) => void = () => {};
  private pressedAt = 0;
  private isAiming = false;
  /** Whose words the press has opened. */
  private infoIndex = -1;
  private press: SceneTouch | null = null;

  initData(slots: readonly (WeaponSlot | null)[]): void {
    this.item.forEach((item, i) => {
      item.initData(i, slots[i] ?? null);
      item.touchEvent = (slot, kind, touch) => this.touch(slot, kind, touch);
      item.showInfoItemView = (slot) => this.closeInfos(slot);
    });
  }

  /** One use of that slot's weapon is spent. */
  updateUse(slot: number): void {
    const item = this.item[slot];
    if (!item) return;
    item.showInfoView(false);
    Global.showTip(TextLanguage.getText(USED, item.skillName));
    item.spend();
  }

  /** With false it closes what a tap has opened. */
  showInfoView(shown: boolean): void {
    if (this.selectIndex !== -1 || this.infoIndex === -1) return;
    this.item[this.infoIndex]?.showInfoView(shown);
    if (!shown) this.infoIndex = -1;
  }

  private touch(slot: number, kind: TouchKind, touch: SceneTouch): void {
    if (kind === 'touch-start') return this.begin(slot, touch);
    if (this.selectIndex !== slot || touch !== this.press) return;
    if (kind !== 'touch-move') this.end(slot, kind, touch);
    else if (this.isAiming) this.showHandTipView(slot, kind, touch);
  }

  private begin(slot: number, touch: SceneTouch): void {
    if (this.selectIndex !== -1) return;
    this.selectIndex = this.infoIndex = slot;
    this.press = touch;
    this.closeInfos(slot);
    this.item[slot]!.showInfoView(true);
    this.pressedAt = clock.now;
    this.scheduleOnce(this.aim, AIM);
  }

  /** A release before has called it off. */
  private aim = (): void => {
    if (this.selectIndex === -1 || !this.press) return;
    this.isAiming = true;
    this.showHandTipView(this.selectIndex, 'touch-start', this.press);
  };

  private end(slot: number, kind: TouchKind, touch: SceneTouch): void {
    this.unschedule(this.aim);
    this.showHandTipView(slot, kind, touch);
    this.selectIndex = -1;
    this.press = null;
    this.isAiming = false;
    if (clock.now - this.pressedAt <= AIM * 1000) return;
    this.item[slot]!.showInfoView(false);
    this.infoIndex = -1;
  }

  private closeInfos(except: number): void {
    this.item.forEach((item, i) => i !== except && item.showInfoView(false));
  }
}
