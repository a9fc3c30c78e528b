import type { RestPose } from './RestPose';

/** The bones and slot colours of a figure at one moment. */
export class Pose {
  /** The numbers of bones and slots as in `RestPose`. Change them, then call `place`. */
  readonly numbers: Float64Array;
  /** Maps from each bone's space to the figure's: six numbers as in `Matrix`. */
  readonly places: Float64Array;

  constructor(private readonly rest: RestPose) {
    this.numbers = Float64Array.from(rest.numbers);
    this.places = new Float64Array(rest.boneCount * 6);
  }

  /** Returns to the rest pose. */
  reset(): void {
    this.numbers.set(this.rest.numbers);
  }

  /** Calculates the places of the bones from the numbers. */
  place(): void {
    this.rest.placeBones(this.numbers, this.places);
  }
}
