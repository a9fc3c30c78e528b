import { AS_NEEDED, assetItem, image, label, LINE, SCREENS } from '../../../kit';
import { type Handle, node } from '../../../prefab';

/** An item that something costs, with the owned and the needed amount below. */
export function costPiece(
  name: string,
  at: readonly [number, number],
): Handle<Components['AssetCostItemComp']> {
  const adComp = assetItem({ at: [0, 18], scale: 0.86 });
  const lbMax = label({ name: 'has', style: 'level', fontSize: 22, align: 'left' });
  const lbNum = label({ name: 'num', style: 'level', fontSize: 22, align: 'left', text: '0' });
  const sums = node({ name: 'sums', at: [0, -54] }, [lbMax, lbNum]);
  sums.with('Layout', { type: LINE, resizeMode: AS_NEEDED });
  const ground = image(`${SCREENS}/level`, { name: 'ground', at: [0, -54], size: [144, 30] });
  return node({ name, at, size: [116, 150] }, [adComp, ground, sums]).with('AssetCostItemComp', {
    adComp,
    lbNum,
    lbMax,
  });
}
