import { asset } from '../scene/registry';
import type { Point } from '../math/Vec2';
import { Asset } from './Asset';
import type { ShaderEffect } from './ShaderEffect';

declare global {
  interface Assets {
    Material: Material;
  }
}

export type Uniform = number | Point | readonly number[];

/** Factors for the new colour and for the colour already there, before both are added. */
export enum BlendFactor {
  ZERO,
  ONE,
  SRC_ALPHA,
  DST_ALPHA,
  DST_COLOR,
  ONE_MINUS_SRC_ALPHA,
  ONE_MINUS_SRC_COLOR,
  ONE_MINUS_DST_ALPHA,
}

/** The factors for the new colour and for the colour already there. */
export type Blend = readonly [source: BlendFactor, destination: BlendFactor];

/** An effect with its values. Set it on a sprite; the values may change every frame. */
@asset('Material')
export class Material extends Asset {
  /** The current values by name. */
  readonly values = new Map<string, Uniform>();
  /** The pictures that show the material; they are told of each change. */
  readonly users = new Set<{ changed(): void }>();

  private factors: Blend | null = null;

  constructor(readonly effect: ShaderEffect) {
    super();
  }

  /** Sets a value. Setting the same object again has no effect: pass a changed list as a new one. */
  set(name: string, value: Uniform): void {
    if (this.values.get(name) === value) return;
    this.values.set(name, value);
    this.tell();
  }

  /**
   * Null draws the picture normally over what was there. With factors, the effect must write colours that are not
   * multiplied with their alpha.
   */
  get blend(): Blend | null {
    return this.factors;
  }

  set blend(factors: Blend | null) {
    this.factors = factors;
    this.tell();
  }

  copy(): Material {
    const copy = new Material(this.effect);
    for (const [name, value] of this.values) copy.values.set(name, value);
    copy.factors = this.factors;
    return copy;
  }

  private tell(): void {
    for (const user of this.users) user.changed();
  }
}
