import { component, type Label, type SceneNode, type SceneTouch, type Sprite } from '../../engine';
import { ASSET } from '../../base/ASSET';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Strings } from '../../framework/common/Strings';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import { XWeapon } from '../../items/builders';
import { getWeaponRow } from '../board/tables';
import type { WeaponSlot } from '../board/XDefine';
import type { TouchKind } from '../screen/touches';
import { usesOf } from './usesOf';
import type { UIXiaoWeaponInfoDes } from './UIXiaoWeaponInfoDes';

declare global {
  interface Components {
    'WeaponTool/UIWeaponItem': UIWeaponItem;
  }
}

const KINDS: readonly TouchKind[] = ['touch-start', 'touch-move', 'touch-end', 'touch-cancel'];
const HOW_TO_FILL = Strings.s3061001;

/** A slot of the weapon bar. */
@component('WeaponTool/UIWeaponItem')
export class UIWeaponItem extends BaseComponent {
  bg!: Sprite;
  icon!: Sprite;
  /** Lies over a weapon that is used up. */
  useNode!: SceneNode;
  infoView!: UIXiaoWeaponInfoDes;
  numLb!: Label;

  index = 0;
  weaponData: WeaponSlot | null = null;
  isOpen = false;
  skillName = '';
  showState = false;
  /** Flipped by taps on a weapon that is used up. */
  private toggled = false;
  /** Set by the bar: receives the touches of a weapon that can be used. */
  touchEvent: (slot: number, kind: TouchKind, touch: SceneTouch) => void = () => {};
  /** Set by the bar: called when this slot shows its explanation, so that the others hide theirs. */
  showInfoItemView: (slot: number) => void = () => {};

  /** `data` is the board's own record: uses that are spent here are spent on the board, too. */
  initData(index: number, data: WeaponSlot | null): void {
    this.index = index;
    this.weaponData = data;
    this.infoView.node.active = false;
    this.useNode.active = false;
    this.numLb.text = '';
    if (!data) return void this.node.on('touch-start', () => Global.showTipId(HOW_TO_FILL), this);
    const { bgUrl, iconUrl } = XWeapon.gen(ASSET.xWeapon, data.skillId, data.num);
    void this.bg.url(this, bgUrl);
    void this.icon.url(this, iconUrl);
    this.infoView.updateData(data.skillId);
    data.num = usesOf(data);
    this.skillName = TextLanguage.getText(getWeaponRow(data.skillId)?.item_name ?? 0);
    this.showUses();
    for (const kind of KINDS) this.node.on(kind, (touch) => this.touch(kind, touch), this);
  }

  /** Takes one use away. */
  spend(): void {
    if (!this.weaponData) return;
    this.weaponData.num = Math.max(0, this.weaponData.num - 1);
    this.showUses();
  }

  showInfoView(wanted: boolean): void {
    const shown = this.showState === this.toggled ? wanted : wanted && this.toggled;
    this.infoView.node.active = this.showState = this.toggled = shown;
  }

  private touch(kind: TouchKind, touch: SceneTouch): void {
    if (this.isOpen) {
      this.touchEvent(this.index, kind, touch);
      if (kind === 'touch-move') this.showInfoView(this.node.hitTest(touch.position));
    } else if (kind === 'touch-start') {
      this.toggled = !this.toggled;
      this.showInfoView(true);
      this.showInfoItemView(this.index);
    }
  }

  private showUses(): void {
    const { num, max } = this.weaponData!;
    this.isOpen = num > 0;
    this.useNode.active = num <= 0;
    this.numLb.text = max === 1 ? '' : `${num}/${max}`;
  }
}
