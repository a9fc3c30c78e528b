import { convertCount } from '../framework/common/shortNumbers';
import { AssetDefaultComp } from './AssetDefaultComp';
import type { AssetInfo } from './AssetInfo';

export function renderAsset(item: AssetDefaultComp, info: AssetInfo): void {
  item.info = info;
  item.look.CurState = info.quality;
  item.numLb.text = convertCount(info.num);
  item.nameLb.text = info.name;
  void item.icon.url(item, info.iconUrl);
}
