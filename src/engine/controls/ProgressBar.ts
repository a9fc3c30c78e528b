import { Sprite } from '../drawing/Sprite';
import { Component } from '../scene/Component';
import { component } from '../scene/registry';
import type { SceneNode } from '../scene/SceneNode';
import { watched } from '../scene/watched';
import { toShare } from './toShare';

declare global {
  interface Components {
    ProgressBar: ProgressBar;
  }
}

export enum ProgressMode {
  /** The width of the bar shows the progress. */
  HORIZONTAL,
  /** The height of the bar shows the progress. */
  VERTICAL,
  /** The bar's sprite is cut off: see `Sprite.fillRange`. */
  FILLED,
}

/** Shows a share of a whole as the length of a bar. */
@component('ProgressBar', { copies: ['progress'] })
export class ProgressBar extends Component {
  @watched bar: SceneNode | null = null;
  @watched mode = ProgressMode.HORIZONTAL;
  /** The length of the full bar. */
  @watched totalLength = 100;

  private share = 0;

  /** From 0 to 1. Values outside are limited, and NaN, as from 0 / 0, counts as 0. */
  get progress(): number {
    return this.share;
  }

  set progress(to: number) {
    this.share = toShare(to);
    this.changed();
  }

  override onLoad(): void {
    this.changed();
  }

  /** Updates the length of the bar. */
  changed(): void {
    const { bar } = this;
    if (bar === null || !this.life.loaded) return;
    const length = this.totalLength * this.share;
    if (this.mode === ProgressMode.HORIZONTAL) bar.width = length;
    else if (this.mode === ProgressMode.VERTICAL) bar.height = length;
    else bar.getComponent(Sprite)!.fillRange = this.share;
  }
}
