import type { UIArenaMergeRankTop } from '../../../../../src/features/arenas/merged/UIArenaMergeRankTop';
import type { ImageOptions } from '../../../../kit/pieces/image';
import { type Handle, node } from '../../../../prefab';
import { PLACE, rankPlace } from './rankPlace';

const GAP = 10;

/** The first three places side by side, 674 wide. */
export function topPlaces(place: Pick<ImageOptions, 'at' | 'name'> = {}): Handle<UIArenaMergeRankTop> {
  const places = [-1, 0, 1].map((at) => rankPlace([at * (PLACE[0] + GAP), 0]));
  const size = [3 * PLACE[0] + 2 * GAP, PLACE[1]] as const;
  return node({ ...place, size }, places).with('arenaMerge/UIArenaMergeRankTop', { places });
}
