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

/** An effect with its values. Set it on a sprite; the values can be written every frame. */
@asset('Material')
export class Material extends Asset {
  /** The values by name, as they are now. */
  readonly values = new Map<string, Uniform>();
  /** Told of each change: the pictures that show it. */
  readonly users = new Set<{ changed(): void }>();

  constructor(readonly effect: ShaderEffect) {
    super();
  }

  set(name: string, value: Uniform): void {
    this.values.set(name, value);
    for (const user of this.users) user.changed();
  }
}
