import { Button } from '../engine';
import { managers } from '../framework/managers';
import { AssetDefaultComp } from './AssetDefaultComp';
import type { AssetInfo } from './AssetInfo';

/** What a tap on an item does: so far it only names it. */
export const getAssetClickTipFunc = (info: AssetInfo): (() => void) | undefined =>
  info.name ? () => managers.Global.showTip(info.name) : undefined;

/** From now on a tap on the item does just that. */
export function onClickTipAsset({ node }: AssetDefaultComp, info: AssetInfo): void {
  if (!node.getComponent(Button)) node.addComponent(Button);
  node.off('click');
  node.on('click', () => getAssetClickTipFunc(info)?.());
}
