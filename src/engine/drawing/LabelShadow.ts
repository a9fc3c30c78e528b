/*
 * Adds an offset and a blur to the colour that `LabelEffect` holds.
 */
import { Vec2 } from '../math/Vec2';
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { LabelEffect } from './LabelEffect';

declare global {
  interface Components {
    LabelShadow: LabelShadow;
  }
}

@component('LabelShadow', { single: true })
export class LabelShadow extends LabelEffect {
  /**
   * y points up, so the default falls to the lower right.
   */
  @watched offset = new Vec2(2, -2);
  @watched blur = 2;
}
