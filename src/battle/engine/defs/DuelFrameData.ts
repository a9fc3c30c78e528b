import { DuelDataMgr } from './DuelDataMgr';
import type { DisplayRow } from './rows';

/** How one kind of unit is shown. */
export class DuelFrameData {
  heroId = 0;
  private row: DisplayRow | undefined;

  initHeroData(heroId: number): void {
    this.heroId = heroId;
    this.row = DuelDataMgr.HeroSkeletonRef?.get(heroId);
  }

  /** Undefined when the hero id has no display row */
  getSkelHeroSurRawData(): DisplayRow | undefined {
    return this.row;
  }

  clear(): void {
    this.row = undefined;
  }
}
