import { Sprite } from '../drawing/Sprite';
import type { SpriteFrame } from '../assets/SpriteFrame';
import type { SceneNode } from '../scene/SceneNode';
import { type Tween, tween } from '../time/Tween';
import type { Button } from './Button';

const DOWN = 0.06;
const UP = 0.12;

/** How a button answers a finger and its switch: its picture, its scale, and what stands on it. */
export class PressLook {
  private _pressed = false;
  private _sunk: SceneNode[] = [];
  private _zoom = 1;
  private _usualX = 1;
  private _usualY = 1;
  private _tween: Tween<PressLook> | null = null;

  constructor(private readonly button: Button) {}

  /** Tweens end with the button. */
  get valid(): boolean {
    return this.button.valid;
  }

  set pressed(on: boolean) {
    if (on === this._pressed) return;
    this._pressed = on;
    this.showPicture();
    if (on) this._sink();
    else this._rise();
    if (this.button.pressScale !== 1 || this._zoom !== 1) this._scale(on);
  }

  /** At once as it usually looks. */
  reset(): void {
    this.pressed = false;
    this._tween?.stop();
    this.zoom = 1;
  }

  /** Whether the button can be used. */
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
    const wanted = button.interactable ? (this._pressed ? button.pressed : null) : button.disabled;
    const sprite = button.node.getComponent(Sprite);
    if (sprite === null) return;
    const isUsual = !this._isOurs(sprite.frame);
    if (wanted === null) {
      if (!isUsual) sprite.frame = button.normal;
      return;
    }
    if (isUsual) button.normal = sprite.frame;
    sprite.frame = wanted;
  }

  /** The share of its usual scale. */
  get zoom(): number {
    return this._zoom;
  }

  set zoom(to: number) {
    const { node } = this.button;
    // Somebody else scales the node meanwhile: leave it to him.
    const isOurs = node.scaleX === this._usualX * this._zoom && node.scaleY === this._usualY * this._zoom;
    this._zoom = to;
    if (isOurs) node.setScale(this._usualX * to, this._usualY * to);
  }

  private _isOurs(frame: SpriteFrame | null): boolean {
    return frame !== null && (frame === this.button.pressed || frame === this.button.disabled);
  }

  private _sink(): void {
    const { node, pressDepth } = this.button;
    if (pressDepth === 0) return;
    this._sunk = [...node.children];
    for (const child of this._sunk) child.y -= pressDepth;
  }

  private _rise(): void {
    for (const child of this._sunk) child.y += this.button.pressDepth;
    this._sunk = [];
  }

  private _scale(down: boolean): void {
    const { node, pressScale } = this.button;
    if (this._zoom === 1) {
      this._usualX = node.scaleX;
      this._usualY = node.scaleY;
    }
    this._tween?.stop();
    this._tween = tween<PressLook>(this)
      .to(down ? DOWN : UP, { zoom: down ? pressScale : 1 }, down ? 'linear' : 'backOut')
      .start();
  }
}
