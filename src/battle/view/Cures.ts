import { clock } from '../../engine';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';

interface Sum {
  _cureObj: DuelHeroData;
  _cureTime: number;
  _cureNum: number;
}

/** Healing of one unit within this many milliseconds is shown as one number. */
const TOGETHER = 100;

export class Cures {
  private readonly sums = new Map<DuelHeroData, Sum>();

  constructor(private readonly show: (unit: DuelHeroData, amount: number) => void) {}

  add(unit: DuelHeroData, amount: number): void {
    this.flush();
    const sum = this.sums.get(unit) ?? { _cureObj: unit, _cureTime: clock.now, _cureNum: 0 };
    sum._cureNum += Math.trunc(amount);
    this.sums.set(unit, sum);
  }

  /** Shows the sums that are complete. */
  flush(): void {
    for (const { _cureObj: unit, _cureTime: since, _cureNum: amount } of this.sums.values()) {
      if (clock.now - since < TOGETHER) continue;
      this.sums.delete(unit);
      this.show(unit, amount);
    }
  }

  clear(): void {
    this.sums.clear();
  }
}
