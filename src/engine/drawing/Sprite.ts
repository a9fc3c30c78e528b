import type { SpriteFrame } from '../assets/SpriteFrame';
import { Vec2 } from '../math/Vec2';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { Renderable } from './Renderable';

declare global {
  interface Components {
    Sprite: Sprite;
  }
}

export enum SpriteType {
  SIMPLE,
  /** The borders of the frame keep their size, the middle stretches. */
  SLICED,
  TILED,
  /** Shows only the part of the picture given by `fillStart` and `fillRange`. */
  FILLED,
}

export enum SizeMode {
  /** The picture is stretched to the node. */
  CUSTOM,
  /** The node takes the size of the frame. */
  TRIMMED,
}

export enum FillType {
  HORIZONTAL,
  VERTICAL,
  RADIAL,
}

/** Shows a sprite frame; without one it draws nothing. */
@component('Sprite')
export class Sprite extends Renderable {
  @watched frame: SpriteFrame | null = null;
  @watched type = SpriteType.SIMPLE;
  @watched sizeMode = SizeMode.CUSTOM;
  /** False: the picture is placed as if its empty borders had not been cut off. */
  @watched trim = true;
  /** Changes only the look: the node still takes taps. */
  @watched grey = false;

  @watched fillType = FillType.HORIZONTAL;
  /** The centre of a radial fill, as shares of the size. */
  @watched fillCenter = new Vec2(0.5, 0.5);
  /** Where the fill starts, 0 to 1: from the left, from the bottom, or counter-clockwise from the right. */
  @watched fillStart = 0;
  /** How much is filled, 0 to 1; a negative value fills the other way. */
  @watched fillRange = 1;

  override changed(field?: string): void {
    super.changed(field);
    if (field === 'frame' || field === 'sizeMode' || field === 'trim') this.fitNode();
  }

  private fitNode(): void {
    const { frame } = this;
    if (frame === null || this.sizeMode === SizeMode.CUSTOM) return;
    if (this.trim) this.node.setSize(frame.width, frame.height);
    else this.node.setSize(frame.fullSize.x, frame.fullSize.y);
  }
}
