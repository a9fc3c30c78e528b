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

  /** Two labels with the same text, such as one for each look. */
  showBtnText = false;
  tx1: Label | null = null;
  tx2: Label | null = null;

  /** A picture that changes with the selection. */
  enableScale = false;
  sp1: Sprite | null = null;
  spriteFrameDef: SpriteFrame | null = null;
  spriteFrameSelected: SpriteFrame | null = null;

  /** Greys or hides `btnParent` while a system is not open, or while `clickEvents` says so. Taps still count. */
  checkShow = false;
  showGray = false;
  btnParent: SceneNode | null = null;
  sysId = 0;
  clickEvents: EventHandler[] = [];

  /** The selected button takes the place of this sibling in the drawing order. */
  enableSibling = false;
  targatChangeNode: SceneNode | null = null;

  /** Shown while the button is not selected. */
  enableCustomSelect = false;
  customSelect: SceneNode | null = null;

  /** A tap on the selected button takes the selection away. */
  repeatClick = false;

  /** 1 while selected, else 0. */
  enableStateView = false;
  stateView: StateView | null = null;

  oldSiblingIndex = 0;
  tagSiblingIndex = 0;
  /** Its place in the group. */
  index = -1;

  private isSelected = false;
  private knowsPlaces = false;

  /** What a tap does; false keeps the earlier selection. The groups' own, as the next two. */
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

  /** As a tap. */
  onClickBtn(): void {
    if (this.repeatClick) {
      this.onUpdateSelectEvent(this);
      this.onClickEvent(this.isSelected ? this.index : -1);
      return;
    }
    const answer = this.onClickEvent();
    if (IS_NULL(answer) || answer) this.onUpdateEvet(this);
  }

  /** Before the first move: screens may select a button that has not loaded yet. */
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

  /** Null: nothing says so. */
  private isOpen(): boolean | null {
    if (this.sysId > 0) return managers.SystemOpen.checkSysOpen(this.sysId);
    const [asked] = this.clickEvents;
    return asked ? Boolean(emitBack(asked)) : null;
  }
}
