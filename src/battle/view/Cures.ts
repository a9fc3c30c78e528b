import { clock } from '../../engine';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';

interface Sum {
  unit: DuelHeroData;
  since: number;
  amount: number;
}

/** Healing of one unit within so many milliseconds is one number. */
const TOGETHER = 100;

export class Cures {
  private readonly sums = new Map<DuelHeroData, Sum>();

  constructor(private readonly show: (unit: DuelHeroData, amount: number) => void) {}

  add(unit: DuelHeroData, amount: number): void {
    this.flush();
    const sum = this.sums.get(unit) ?? { unit, since: clock.now, amount: 0 };
    sum.amount += Math.trunc(amount);
    this.sums.set(unit, sum);
  }

  /** Shows what is complete. */
  flush(): void {
    for (const { unit, since, amount } of this.sums.values()) {
      if (clock.now - since < TOGETHER) continue;
      this.sums.delete(unit);
      this.show(unit, amount);
    }
  }

  clear(): void {
    this.sums.clear();
  }
}
