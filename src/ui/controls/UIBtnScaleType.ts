import {
  type Button,
  component,
  type EventHandler,
  type Label,
  type SceneNode,
  type Sprite,
  type SpriteFrame,
} from '../../engine';
import { emitBack } from '../../framework/common/Utils';
import { IS_NULL } from '../../framework/common/values';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { Global } from '../../framework/hub/Global';
import { managers } from '../../framework/managers';
import type { StateView } from '../display/StateView';

declare global {
  interface Components {
    'Button/UIBtnScaleType': UIBtnScaleType;
  }
}

/** A button that can be selected; a `UIBtnTab` keeps one of several selected. */
@component('Button/UIBtnScaleType')
export class UIBtnScaleType extends BaseComponent {
  btn!: Button;

  /** Whether `tx1` and `tx2` show the same text, for instance one label for each state. */
  showBtnText = false;
  tx1: Label | null = null;
  tx2: Label | null = null;

  /** Whether `sp1` changes its picture with the selection. */
  enableScale = false;
  sp1: Sprite | null = null;
  spriteFrameDef: SpriteFrame | null = null;
  spriteFrameSelected: SpriteFrame | null = null;

  /**
   * Whether `btnParent` is grey or hidden while the system `sysId` is not open, or while the handler in `clickEvents`
   * returns false. A grey button still takes taps.
   */
  checkShow = false;
  showGray = false;
  btnParent: SceneNode | null = null;
  sysId = 0;
  clickEvents: EventHandler[] = [];

  /** Whether the selected button moves to the position of this sibling in the drawing order. */
  enableSibling = false;
  targatChangeNode: SceneNode | null = null;

  /** Whether `customSelect` is shown while the button is not selected. */
  enableCustomSelect = false;
  customSelect: SceneNode | null = null;

  /** Whether a tap on the selected button deselects it. */
  repeatClick = false;

  /** Whether `stateView` is in state 1 while the button is selected, otherwise in state 0. */
  enableStateView = false;
  stateView: StateView | null = null;

  oldSiblingIndex = 0;
  tagSiblingIndex = 0;
  /** The button's index in its group. */
  index = -1;

  private isSelected = false;
  private knowsPlaces = false;

  /** Called on a tap; false keeps the former selection. The group sets this callback and the next two. */
  onClickEvent: (index?: number) => unknown = () => true;
  onUpdateEvet: (button: UIBtnScaleType) => void = () => {};
  onUpdateSelectEvent: (button: UIBtnScaleType) => void = () => {};

  override onLoad(): void {
    this.rememberPlaces();
    this.btn.node.on('click', this.onClickBtn, this);
    if (this.checkShow) this.showOpen();
  }

  setBtnText(text: string): void {
    if (this.tx1) this.tx1.text = text;
    if (this.tx2) this.tx2.text = text;
  }

  get selected(): boolean {
    return this.isSelected;
  }

  set selected(on: boolean) {
    this.isSelected = on;
    if (this.enableStateView && this.stateView) this.stateView.CurState = on ? 1 : 0;
    if (this.enableCustomSelect && this.customSelect) this.customSelect.active = !on;
    if (!this.repeatClick) this.btn.interactable = !on;
    if (this.enableSibling) {
      this.rememberPlaces();
      this.node.siblingIndex = on ? this.tagSiblingIndex : this.oldSiblingIndex;
    }
    if (this.sp1 && this.spriteFrameDef) this.sp1.frame = on ? this.spriteFrameSelected : this.spriteFrameDef;
  }

  /** Does what a tap does. */
  onClickBtn(): void {
    if (this.repeatClick) {
      this.onUpdateSelectEvent(this);
      this.onClickEvent(this.isSelected ? this.index : -1);
      return;
    }
    const answer = this.onClickEvent();
    if (IS_NULL(answer) || answer) this.onUpdateEvet(this);
  }

  /** Remembers the original drawing order before it first changes: screens may select a button before its `onLoad`. */
  private rememberPlaces(): void {
    if (!this.enableSibling || this.knowsPlaces) return;
    this.knowsPlaces = true;
    this.oldSiblingIndex = this.node.siblingIndex;
    this.tagSiblingIndex = this.targatChangeNode?.siblingIndex ?? this.oldSiblingIndex;
  }

  private showOpen(): void {
    const { btnParent } = this;
    const isOpen = this.isOpen();
    if (isOpen === null || btnParent === null) return;
    if (this.showGray) Global.showInColour(btnParent, isOpen);
    else btnParent.active = isOpen;
  }

  /** Null if neither a system nor a handler is set. */
  private isOpen(): boolean | null {
    if (this.sysId > 0) return managers.SystemOpen.checkSysOpen(this.sysId);
    const [asked] = this.clickEvents;
    return asked ? Boolean(emitBack(asked)) : null;
  }
}
