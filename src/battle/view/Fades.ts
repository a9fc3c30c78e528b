import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { figureOf } from './figureOf';

interface Fade {
  unit: DuelHeroData;
  passed: number;
  seconds: number;
}

const FULL = 255;

/** Fades units in or out. */
export class Fades {
  private fades: Fade[] = [];

  constructor(private readonly isIn: boolean) {}

  add(unit: DuelHeroData, seconds: number): void {
    this.fades.push({ unit, passed: 0, seconds });
  }

  update(dt: number): void {
    if (this.fades.length === 0) return;
    for (const fade of this.fades) {
      fade.passed += dt;
      const share = Math.min(fade.passed / fade.seconds, 1);
      figureOf(fade.unit)?.setSkelAlpha(FULL * (this.isIn ? share : 1 - share));
    }
    this.fades = this.fades.filter(({ passed, seconds }) => passed < seconds);
  }

  clear(): void {
    this.fades = [];
  }
}
