import { ItemAniLayer } from '../framework/hub/AssetDefine';
import { AssetCompAnimBehindIcon } from './AssetCompAnimBehindIcon';
import { AssetCompAnimForward } from './AssetCompAnimForward';

/** The part of an item on which the effects of each layer play. */
export const AssetCompAnimCtorLayer = {
  [ItemAniLayer.BehindIcon]: AssetCompAnimBehindIcon,
  [ItemAniLayer.Forward]: AssetCompAnimForward,
};
