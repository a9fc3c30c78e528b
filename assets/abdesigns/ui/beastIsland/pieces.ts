import { listAcross, slot } from '../../../kit';
import { ITEM_SIZE } from '../../../kit/measures';
import { type Handle, node } from '../../../prefab';

/** The badge of a difficulty, 200 wide. */
export function diffBadge(place: { name?: string; at?: readonly [number, number]; scale?: number } = {}) {
  const iconSp = slot({ name: 'title', at: [-34, 0], size: [130, 76] });
  const lvSp = slot({ name: 'step', at: [66, 0], size: [80, 62] });
  return node({ name: 'difficulty', ...place, size: [200, 80] }, [iconSp, lvSp]).with('BeastIslandDiff', {
    iconSp,
    lvSp,
  });
}

interface RewardsOptions {
  width?: number;
  scale?: number;
  at?: readonly [number, number];
  centred?: boolean;
}

/** Rewards side by side. */
export const rewards = ({ width = 300, scale = 0.66, at, centred = false }: RewardsOptions = {}): Handle<
  Components['AssetShowList']
> =>
  listAcross({
    name: 'rewards',
    size: [width, 109 * scale + 12],
    // the list reserves room for items in full size
    gap: 8 - ITEM_SIZE * (1 - scale),
    edge: 4,
    centred,
    row: 'ui/commonDuel/assets/assetItem',
    ...(at && { at }),
  }).with('AssetShowList', { scaleItem: scale });
