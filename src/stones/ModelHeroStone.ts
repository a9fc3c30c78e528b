import type { Rec } from '../net/schema/fields';
import type { AssetInfo } from '../items/AssetInfo';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Ref } from '../base/Ref';
import { RefDataMgr } from '../config/RefDataMgr';
import { IncreSync } from '../base/IncreSync';
import { PSC } from '../base/PSC';
import { LaterSyncModel, syncs } from '../models/sync/LaterSyncModel';

@regClassNameSign('ModelHeroStone')
@syncs(IncreSync.Stone, PSC.IncrStone, 'stones', (stone) => stone.stid)
export class ModelHeroStone extends LaterSyncModel<Rec<'StoneRecord'>> {
  /** The hero's level from which he can wear stones. */
  get useStoneLevel(): number {
    return RefDataMgr.inst.getRefData(Ref.StoneCoefficient)?.[0]?.stoneOpen ?? Infinity;
  }

  isWearStone(lv: number): boolean {
    return lv >= this.useStoneLevel;
  }

  getSuitName(_suitId: number): string {
    return '';
  }

  /** By their ids. */
  getStoneSuitRawData(): ReadonlyMap<number, { picId: string }> {
    return new Map();
  }

  /** An empty place for which the player has a stone. */
  redHeroWearStone(_eid: number): boolean {
    return false;
  }

  /** By place, 0 for an empty one. */
  getHeroWearStone(_eid: number): number[] {
    return [0, 0, 0, 0, 0, 0];
  }

  getStoneData(stid: number): Rec<'StoneRecord'> | undefined {
    return this.records[stid];
  }

  /** What the bag shows: stones that no hero wears, behind what raises them. */
  getUnusedInfoStone(): AssetInfo[] {
    return [];
  }

  getAllStoneNum(): number {
    return Object.keys(this.records).length;
  }

  getHeroStoneMaxNum(): number {
    return 0;
  }

  updataStoneExchangeRed(): void {}

  /** What a hero wears, as the rules of properties take it. */
  getHeroStoneSts(eid: number): Pick<Rec<'StoneRecord'>, 'id' | 'lv' | 'ma' | 'sa'>[] {
    return Object.values(this.records)
      .filter((stone) => stone.eid === eid)
      .map(({ id, lv, ma, sa }) => ({ id, lv, ma, sa }));
  }
}
