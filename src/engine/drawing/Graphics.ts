import { Color } from '../math/Color';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { Renderable } from './Renderable';

declare global {
  interface Components {
    Graphics: Graphics;
  }
}

/** One step of a drawing, in the node's own space. */
export type Stroke =
  | readonly ['moveTo', x: number, y: number]
  | readonly ['lineTo', x: number, y: number]
  | readonly ['rect', x: number, y: number, width: number, height: number]
  | readonly ['circle', x: number, y: number, radius: number]
  | readonly ['close']
  | readonly ['fill', color: Color]
  | readonly ['stroke', color: Color, lineWidth: number];

/** Draws lines and areas. `fill` and `stroke` apply to the path so far; the next shape begins a new one. */
@component('Graphics', { copies: ['strokes'] })
export class Graphics extends Renderable {
  /** The colour of the fills to come. */
  @watched fillColor = Color.WHITE;
  @watched strokeColor = Color.BLACK;
  @watched lineWidth = 1;

  /** Everything drawn since the last `clear`. */
  strokes: Stroke[] = [];

  moveTo(x: number, y: number): void {
    this.add(['moveTo', x, y]);
  }

  lineTo(x: number, y: number): void {
    this.add(['lineTo', x, y]);
  }

  /** (x, y) is the lower left corner. */
  rect(x: number, y: number, width: number, height: number): void {
    this.add(['rect', x, y, width, height]);
  }

  circle(x: number, y: number, radius: number): void {
    this.add(['circle', x, y, radius]);
  }

  /** Draws a line back to the start of the path. */
  close(): void {
    this.add(['close']);
  }

  fill(): void {
    this.add(['fill', this.fillColor]);
  }

  stroke(): void {
    this.add(['stroke', this.strokeColor, this.lineWidth]);
  }

  clear(): void {
    this.strokes = [];
    this.changed();
  }

  private add(stroke: Stroke): void {
    this.strokes.push(stroke);
    this.changed();
  }
}
