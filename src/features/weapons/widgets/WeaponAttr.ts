import { Color, component, type Label, type Toggle } from '../../../engine';
import { SysDefine } from '../../../base/SysDefine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getAttrDesc, getAttrDescNum, getPropIcon } from '../../../ui/helpers/Attribute';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';
import type { WashSlot } from '../WeaponHelper';

declare global {
  interface Components {
    WeaponAttr: WeaponAttr;
  }
}

const [OPEN, LOCKED, CLOSED] = [0, 1, 2];

/** A place for a washed attribute, with a toggle that locks it. */
@component('WeaponAttr')
export class WeaponAttr extends BaseComponent {
  spIcon!: SpriteLoader;
  lbName!: Label;
  lbNum!: Label;
  toG!: Toggle;
  /** 0 open, 1 open and locked, 2 not open yet. */
  stView!: StateView;
  /** Called when the toggle is tapped; returns false to undo the change. */
  onToggle: ((slot: number, isLocked: boolean) => boolean) | null = null;
  private slot = 0;

  override onLoad(): void {
    this.toG.node.on('toggle', ({ checked }) => {
      if (this.onToggle?.(this.slot, checked) ?? true) this.onRenderSuo(checked);
      else this.toG.setSilently(!checked);
    });
  }

  onRender({ idx, openDec, attrDec, value, color, isPerl }: WashSlot): void {
    this.slot = idx;
    if (!value) {
      this.stView.CurState = CLOSED;
      this.lbName.text = openDec;
      this.lbNum.text = attrDec;
      return;
    }
    // Starts as locked; the caller then sets the right state.
    if (this.isLock()) this.stView.CurState = LOCKED;
    void this.spIcon.url(this, getPropIcon(value.id));
    const name = getAttrDesc(value.id, SysDefine.S29);
    this.lbName.text = isPerl ? name + TextLanguage.getText(Strings.s300053) : name;
    this.lbNum.text = getAttrDescNum(value.id, value.value);
    for (const label of [this.lbName, this.lbNum]) label.color = Color.parse(color);
  }

  /** Whether the place is not open yet. */
  isLock(): boolean {
    return this.stView.CurState === CLOSED;
  }

  onRenderSuo(isLocked: boolean): void {
    if (this.isLock()) return;
    this.toG.setSilently(isLocked);
    this.stView.CurState = isLocked ? LOCKED : OPEN;
  }
}
