import { Sprite } from '../drawing/Sprite';
import type { SpriteFrame } from '../assets/SpriteFrame';
import type { SceneNode } from '../scene/SceneNode';
import { type Tween, tween } from '../time/Tween';
import type { Button } from './Button';

const DOWN = 0.06;
const UP = 0.12;

/** Shows on a button whether it is pressed and whether it is usable: by its picture, its scale and its children. */
export class PressLook {
  private isPressed = false;
  private sunk: SceneNode[] = [];
  private currentZoom = 1;
  private usualX = 1;
  private usualY = 1;
  private tween: Tween<PressLook> | null = null;
  /** The picture that replaces the usual one, or null. Undefined until the first call of `showPicture`. */
  private shown?: SpriteFrame | null;

  constructor(private readonly button: Button) {}

  /** Ends the tweens with the button. */
  get valid(): boolean {
    return this.button.valid;
  }

  set pressed(on: boolean) {
    if (on === this.isPressed) return;
    this.isPressed = on;
    this.showPicture();
    if (on) this.sink();
    else this.rise();
    if (this.button.pressScale !== 1 || this.currentZoom !== 1) this.scale(on);
  }

  /** Returns to the usual look at once, without animation. */
  reset(): void {
    this.pressed = false;
    this.tween?.stop();
    this.zoom = 1;
  }

  /** Updates the look after `interactable` or `faded` changed. */
  showSwitch(): void {
    this.showPicture();
    const { button } = this;
    const { label, disabledColor } = button;
    if (label === null || disabledColor === null) return;
    const isUsable = button.interactable && !button.faded;
    const isFaded = label.color === disabledColor;
    if (isUsable && isFaded && button.normalColor) label.color = button.normalColor;
    if (isUsable || isFaded) return;
    button.normalColor = label.color;
    label.color = disabledColor;
  }

  showPicture(): void {
    const { button } = this;
    const wanted = button.interactable ? (this.isPressed ? button.pressed : null) : button.disabled;
    const sprite = button.node.getComponent(Sprite);
    if (sprite === null) return;
    // A copied button starts with the picture that the original showed.
    if (this.shown === undefined)
      this.shown = button.normal && this.isOurs(sprite.frame) ? sprite.frame : null;
    const isUsual = this.shown === null || sprite.frame !== this.shown;
    this.shown = wanted;
    if (wanted === null) {
      if (!isUsual) sprite.frame = button.normal;
      button.normal = null;
      return;
    }
    if (isUsual) button.normal = sprite.frame;
    sprite.frame = wanted;
  }

  /** The current scale relative to the usual one. */
  get zoom(): number {
    return this.currentZoom;
  }

  set zoom(to: number) {
    const { node } = this.button;
    // When other code has changed the node's scale meanwhile, that scale is kept.
    const isOurs =
      node.scaleX === this.usualX * this.currentZoom && node.scaleY === this.usualY * this.currentZoom;
    this.currentZoom = to;
    if (isOurs) node.setScale(this.usualX * to, this.usualY * to);
  }

  private isOurs(frame: SpriteFrame | null): boolean {
    return frame !== null && (frame === this.button.pressed || frame === this.button.disabled);
  }

  private sink(): void {
    const { node, pressDepth } = this.button;
    if (pressDepth === 0) return;
    this.sunk = [...node.children];
    for (const child of this.sunk) child.y -= pressDepth;
  }

  private rise(): void {
    for (const child of this.sunk) child.y += this.button.pressDepth;
    this.sunk = [];
  }

  private scale(down: boolean): void {
    const { node, pressScale } = this.button;
    if (this.currentZoom === 1) {
      this.usualX = node.scaleX;
      this.usualY = node.scaleY;
    }
    this.tween?.stop();
    this.tween = tween<PressLook>(this)
      .to(down ? DOWN : UP, { zoom: down ? pressScale : 1 }, down ? 'linear' : 'backOut')
      .start();
  }
}
