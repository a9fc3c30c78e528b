import { DuelType } from '../engine/defs/DuelEnums';

/** Counts the views of one kind that are on the screen, by side. */
export class SideCounts {
  private counts: Record<DuelType, number> = { [DuelType.atkDuel]: 0, [DuelType.defDuel]: 0 };

  get(side: DuelType): number {
    return this.counts[side];
  }

  add(side: DuelType, change: number): void {
    this.counts[side] = Math.max(this.counts[side] + change, 0);
  }

  clear(): void {
    this.counts = { [DuelType.atkDuel]: 0, [DuelType.defDuel]: 0 };
  }
}
