import type { RestPose } from './RestPose';

/** A figure at one moment. */
export class Pose {
  /** As in `RestPose`: write them, then call `place`. */
  readonly numbers: Float64Array;
  /** From each bone to the figure: six numbers as in `Matrix`. */
  readonly places: Float64Array;

  constructor(private readonly rest: RestPose) {
    this.numbers = Float64Array.from(rest.numbers);
    this.places = new Float64Array(rest.boneCount * 6);
  }

  /** Back to rest. */
  reset(): void {
    this.numbers.set(this.rest.numbers);
  }

  /** Puts the bones where the numbers say. */
  place(): void {
    this.rest.placeBones(this.numbers, this.places);
  }
}
