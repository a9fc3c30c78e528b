import type { AssetName, TextId } from '../base/tables';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { BaseModel } from '../models/BaseModel';

@regClassNameSign('ModelYearGoods')
export class ModelYearGoods extends BaseModel {
  updateLoginBookRed(): boolean {
    return false;
  }

  /** How an order of the holidays is called and drawn. */
  getRawUrlData(_aid: number): { name: TextId; Icon: AssetName } | undefined {
    return undefined;
  }

  isOpenLoginBook(): boolean {
    return false;
  }
}
