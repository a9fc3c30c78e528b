/*
 * Adds a width to the inherited colour; `LabelEffect` marks the node for redrawing when the effect
 * changes.
 */
import { component } from '../scene/registry';
import { watched } from '../scene/watched';
import { LabelEffect } from './LabelEffect';

declare global {
  interface Components {
    LabelOutline: LabelOutline;
  }
}

@component('LabelOutline', { single: true })
export class LabelOutline extends LabelEffect {
  @watched width = 2;
}
