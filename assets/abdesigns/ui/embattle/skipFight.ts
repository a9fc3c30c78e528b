import type { SkipEmbattleDuel } from '../../../../src/features/lineup/SkipEmbattleDuel';
import { COMMON, image, label, states } from '../../../kit';
import type { ImageOptions } from '../../../kit/pieces/image';
import type { LabelOptions } from '../../../kit/pieces/text';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { type Handle, node } from '../../../prefab';

/** The check box to skip a fight. `words` changes the look of its text. */
export function skipFight(
  place: Pick<ImageOptions, 'at' | 'size'>,
  words: Pick<LabelOptions, 'style' | 'fontSize'> = {},
): Handle<SkipEmbattleDuel> {
  const ticked = image(`${COMMON}/check_on`, { name: 'on' });
  const whole = node({ name: 'skip', ...place }, [
    image(`${COMMON}/check_off`, { name: 'off', at: [-60, 0], scale: 0.9 }).add(ticked),
    label({ name: 'Label', ...words, text: '跳过战斗', align: 'left', at: [-30, 0] }),
  ]);
  whole.with('Button', { pressScale: PRESS_SCALE });
  const skipDuelState = whole.with('StateView', states({ of: ticked, shown: [false, true, false] }));
  return whole.with('SkipEmbattleDuel', { skipDuelState });
}
