import type { DuelType } from '../defs/DuelEnums';
import type { DuelHeroData } from './DuelHeroData';

/** The units of one of a side's three groups. */
export class DuelHeroGroup {
  _heroAry: DuelHeroData[] = [];
  /** The family of the unit added last, not counting assist heroes */
  _familyId = 0;

  constructor(
    readonly _eid: number,
    readonly _type: DuelType,
  ) {}

  onInit(): void {}

  addHero(unit: DuelHeroData): void {
    if (!unit._isAssistHero) this._familyId = unit._familyId;
    unit._groupIndex = this._eid;
    this._heroAry.push(unit);
  }

  isLive(): boolean {
    return this._heroAry.length > 0;
  }

  getHeroAry(): DuelHeroData[] {
    return this._heroAry;
  }

  clearHeroAry(): void {
    this._heroAry.length = 0;
  }
}
