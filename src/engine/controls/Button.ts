import type { SpriteFrame } from '../assets/SpriteFrame';
import type { Label } from '../drawing/Label';
import type { Color } from '../math/Color';
import { Component } from '../scene/Component';
import { attempt } from '../scene/errors';
import { EventHandler } from '../scene/EventHandler';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { followTouches, leaveTouches, type Toucher } from '../touch/followTouches';
import type { SceneTouch } from '../touch/SceneTouch';
import { PressLook } from './PressLook';

declare global {
  interface Components {
    Button: Button;
  }
  interface NodeEvents {
    /** Sent when the node's button was tapped, or clicked by code. */
    click: [button: Button];
  }
}

/** Turns a tap on its node into a click. Of nested buttons, only the innermost one reacts. */
@component('Button', {
  copies: [
    'clickEvents',
    'pressScale',
    'pressDepth',
    'normal',
    'pressed',
    'disabled',
    'label',
    'normalColor',
    'disabledColor',
  ],
})
export class Button extends Component implements Toucher {
  /** Called for every button when it is tapped, before the click: plays a sound, for example. Code may replace it. */
  static beforeTap: (button: Button) => void = () => {};

  @watched interactable = true;
  /** True: the label looks disabled, though the button still works. */
  @watched faded = false;
  /** Called in order before the listeners of "click"; each gets the button, then its own data. */
  clickEvents: EventHandler[] = [];

  /** The factor by which the node is scaled while it is pressed. */
  pressScale = 1;
  /** How far the children move down while the button is pressed, in design units. */
  pressDepth = 0;
  /** The sprite's usual picture, stored by the button while another one replaces it. */
  normal: SpriteFrame | null = null;
  pressed: SpriteFrame | null = null;
  /** The picture while the button is not interactable. */
  disabled: SpriteFrame | null = null;
  /** The button's label and its colours; the button stores the usual colour itself. */
  label: Label | null = null;
  normalColor: Color | null = null;
  disabledColor: Color | null = null;

  private look = new PressLook(this);
  private finger: number | null = null;

  override onLoad(): void {
    this.look.showSwitch();
  }

  override onEnable(): void {
    followTouches(this.node, this);
  }

  override onDisable(): void {
    leaveTouches(this.node, this);
    this.finger = null;
    this.look.reset();
  }

  changed(): void {
    if (this.life.loaded) this.look.showSwitch();
  }

  /** Clicks the button like a tap, even when it is not interactable, but without `beforeTap`. */
  click(): void {
    EventHandler.callAll(this.clickEvents, this);
    if (this.valid) this.node.emit('click', this);
  }

  touchStarted(touch: SceneTouch): void {
    touch.stop();
    if (!this.interactable || this.finger !== null) return;
    this.finger = touch.finger;
    this.look.pressed = true;
  }

  touchMoved(touch: SceneTouch): void {
    touch.stop();
    if (touch.finger === this.finger) this.look.pressed = this.node.hitTest(touch.position);
  }

  touchEnded(touch: SceneTouch): void {
    touch.stop();
    if (!this.release(touch) || !this.interactable) return;
    attempt(() => Button.beforeTap(this));
    this.click();
  }

  touchCancelled(touch: SceneTouch): void {
    touch.stop();
    this.release(touch);
  }

  /** Ends the press; false when another finger pressed the button. */
  private release(touch: SceneTouch): boolean {
    if (touch.finger !== this.finger) return false;
    this.finger = null;
    this.look.pressed = false;
    return true;
  }
}
