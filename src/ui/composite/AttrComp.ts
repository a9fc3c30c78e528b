import { type Color, component, type Label, type Sprite } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { AttrInfo } from './Attribute';

declare global {
  interface Components {
    AttrComp: AttrComp;
  }
}

/**
 * A row with a property: its name, its value, and often the value after a change. `AttrRender` fills it. A single value
 * is on the right, or in the middle if the prefab shows the middle label.
 */
@component('AttrComp')
export class AttrComp extends BaseComponent {
  bgSp: Sprite | null = null;
  iconSp: Sprite | null = null;
  leftLb!: Label;
  middleLb!: Label;
  rightLb!: Label;

  onRender({ bgUrl, iconUrl, name, value, nextValue }: AttrInfo): void {
    this.onRenderBgSp(bgUrl).onRenderIconSp(iconUrl).onRenderLeftLb(name);
    if (nextValue) this.onRenderMiddleLb(value).onRenderRightLb(nextValue);
    else if (this.middleLb.node.active) this.onRenderMiddleLb(value).onRenderRightLb();
    else this.onRenderMiddleLb().onRenderRightLb(value);
  }

  /** A hook for derived rows. */
  onBaseStyle(): void {}

  onRenderBgSp(path?: string | null): this {
    return this.picture(this.bgSp, path);
  }

  onRenderIconSp(path?: string | null): this {
    return this.picture(this.iconSp, path);
  }

  /** Hides the label if there is no text; so do the next two methods. */
  onRenderLeftLb(text?: string | null, color?: Color): this {
    return this.text(this.leftLb, text, color);
  }

  onRenderMiddleLb(text?: string | null, color?: Color): this {
    return this.text(this.middleLb, text, color);
  }

  onRenderRightLb(text?: string | null, color?: Color): this {
    return this.text(this.rightLb, text, color);
  }

  setLeftLbColor(color: Color): void {
    this.leftLb.color = color;
  }

  setMiddleLbColor(color: Color): void {
    this.middleLb.color = color;
  }

  setRightLbColor(color: Color): void {
    this.rightLb.color = color;
  }

  private picture(sprite: Sprite | null, path: string | null | undefined): this {
    if (sprite === null) return this;
    sprite.node.active = Boolean(path);
    if (path) void sprite.url(this, path);
    return this;
  }

  private text(label: Label, text: string | null | undefined, color: Color | undefined): this {
    label.node.active = Boolean(text);
    if (text) label.text = text;
    if (text && color) label.color = color;
    return this;
  }
}
