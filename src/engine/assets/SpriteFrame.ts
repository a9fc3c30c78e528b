import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import { asset } from '../scene/registry';
import { Asset } from './Asset';
import { packing } from './packing';
import type { Texture } from './Texture';

declare global {
  interface Assets {
    SpriteFrame: SpriteFrame;
  }
}

/** Widths of the borders that keep their size when a sliced sprite is stretched. */
export interface Insets {
  readonly left: number;
  readonly right: number;
  readonly top: number;
  readonly bottom: number;
}

export interface FrameOptions {
  /** The picture's area on the texture, in design units from the top left; by default the whole texture. */
  rect?: Rect;
  /** The size of the picture before its empty borders were cut off. */
  fullSize?: Vec2;
  /** The offset from the middle of the full picture to the middle of the remaining part; y points up. */
  offset?: Vec2;
  insets?: Insets;
  /** Margins around the rectangle with shadows and the like, drawn outside of the node. */
  air?: Insets;
}

const NO_INSETS: Insets = { left: 0, right: 0, top: 0, bottom: 0 };

/** A picture: a part of a texture. */
@asset('SpriteFrame')
export class SpriteFrame extends Asset {
  readonly rect: Rect;
  readonly fullSize: Vec2;
  readonly offset: Vec2;
  readonly insets: Insets;
  readonly air: Insets | null;
  /** The four corners as shares of the texture: bottom left, bottom right, top left, top right. */
  uv: readonly number[];
  /** Whether the picture may be copied to a page that is made at run time. */
  packable = true;

  private currentTexture: Texture;

  constructor(
    /** The texture from which the picture was cut. */
    readonly source: Texture,
    { rect, fullSize, offset = Vec2.ZERO, insets = NO_INSETS, air }: FrameOptions = {},
  ) {
    super();
    this.currentTexture = source;
    this.rect = rect ?? new Rect(0, 0, source.width, source.height);
    this.fullSize = fullSize ?? new Vec2(this.rect.width, this.rect.height);
    this.offset = offset;
    this.insets = insets;
    this.air = air ?? null;
    this.uv = corners(this.rect, source);
  }

  /** The texture from which the picture is drawn now: the source, or a page with a copy. */
  get texture(): Texture {
    return this.currentTexture;
  }

  /** Draws the picture from a copy on another page from now on, with its upper left corner at (x, y). */
  moveTo(page: Texture, x: number, y: number): void {
    this.currentTexture = page;
    this.uv = corners(new Rect(x, y, this.width, this.height), page);
  }

  moveBack(): void {
    this.moveTo(this.source, this.rect.x, this.rect.y);
  }

  override destroy(): void {
    if (this.valid && this.currentTexture !== this.source) packing.forget(this);
    super.destroy();
  }

  get width(): number {
    return this.rect.width;
  }

  get height(): number {
    return this.rect.height;
  }
}

function corners(rect: Rect, texture: Texture): number[] {
  const left = rect.x / texture.width;
  const right = rect.right / texture.width;
  const top = rect.y / texture.height;
  const bottom = (rect.y + rect.height) / texture.height;
  return [left, bottom, right, bottom, left, top, right, top];
}
