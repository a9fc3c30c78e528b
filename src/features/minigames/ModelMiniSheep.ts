import { Ref } from '../../base/Ref';
import type { Asset } from '../../base/tables';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { UtilConfig } from '../../framework/common/UtilConfig';
import { genAssetInfo } from '../../items/AssetHelper';
import { BaseModel } from '../../models/BaseModel';
import { CarnieParm } from './rules/carnieParm';

/** The tile levels for new players, played in order; after the last one the first follows. */
@regClassNameSign('ModelMiniSheep')
export class ModelMiniSheep extends BaseModel {
  curIndex = 0;

  next(): void {
    this.curIndex++;
  }

  getCurSheepId(): number {
    const levels = settingOf<number[]>(CarnieParm.levels);
    return levels[this.curIndex % levels.length]!;
  }

  getRewardsStr(): string {
    return settingOf<Asset[]>(CarnieParm.rewards)
      .map((asset) => genAssetInfo(...asset))
      .map(({ name, num }) => `${name}:${num} `)
      .join('');
  }
}

const settingOf = <T>(row: CarnieParm): T => UtilConfig.getCfgById(row, Ref.CarnieParm)!.config as T;
