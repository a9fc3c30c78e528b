import type { Asset } from '../../../base/tables';
import type { Label } from '../../../engine';
import type { LoadOwner } from '../../../framework/managers';
import { AssetHelp } from '../../../items/AssetHelper';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

/** Shows a price, together with the amount that the player has. */
export function showStonePrice(
  view: LoadOwner & { resIcon: SpriteLoader; resNum: Label },
  cost: Asset,
): void {
  void view.resIcon.url(view, AssetHelp.getResInfo(...cost).iconUrl);
  view.resNum.text = `${AssetHelp.getAssetHasText(...cost)}/${AssetHelp.getAssetNum(cost)}`;
}
