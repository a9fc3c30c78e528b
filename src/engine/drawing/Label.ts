import type { Font } from '../assets/Font';
import type { Vec2 } from '../math/Vec2';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { type Settling, settleLater } from '../time/settling';
import { Renderable } from './Renderable';

declare global {
  interface Components {
    Label: Label;
  }
}

export enum HorizontalAlign {
  LEFT,
  CENTER,
  RIGHT,
}

export enum VerticalAlign {
  TOP,
  CENTER,
  BOTTOM,
}

export enum Overflow {
  /** The node takes the size of the text. */
  NONE,
  /** The node keeps its size; what does not fit is cut off. */
  CLAMP,
  /** The node keeps its size; the text becomes smaller until it fits. */
  SHRINK,
  /** The node keeps its width; the text wraps and the height follows. */
  WRAP,
}

/** A text in one style. After a change, the node has its new size at the latest after a 0 ms timer. */
@component('Label')
export class Label extends Renderable implements Settling {
  /** Returns the size that a label's text needs. Set by the text code, which knows the fonts. */
  static measure: ((label: Label) => Vec2) | null = null;

  @watched text = '';
  @watched font: Font | null = null;
  @watched fontSize = 24;
  /** 0 means a height that fits the font size. */
  @watched lineHeight = 0;
  /** The space added between letters. */
  @watched spacingX = 0;
  @watched bold = false;
  @watched horizontalAlign = HorizontalAlign.CENTER;
  @watched verticalAlign = VerticalAlign.CENTER;
  @watched overflow = Overflow.NONE;

  /** The node's width for which the text was last broken into lines. */
  private brokenAt = -1;

  override sizeChanged(): void {
    if (this.overflow === Overflow.WRAP && this.node.width !== this.brokenAt) settleLater(this);
  }

  override changed(field?: string): void {
    super.changed(field);
    if (field !== 'color' && field !== 'material') settleLater(this);
  }

  settle(): void {
    const { measure } = Label;
    if (measure === null || this.overflow === Overflow.CLAMP || this.overflow === Overflow.SHRINK) return;
    this.brokenAt = this.node.width;
    const room = measure(this);
    this.node.setSize(this.overflow === Overflow.WRAP ? this.node.width : room.x, room.y);
  }
}
