import { System } from './System';

/** A system that also runs every frame; `dt` in seconds. */
export abstract class UpdateSystem extends System {
  update(_dt: number): void {}
  lateUpdate(_dt: number): void {}
}
