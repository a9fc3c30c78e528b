import { belowNotch, image, label, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/*
 * News that scroll over all screens. They fill the gap between the money and the first buttons: in the town, the gap is
 * as wide as the space between the player's strength and the arrow that folds the icons.
 */

const WINDOW = [272, 40] as const;
const BAND = { size: [420, 56], scale: 0.8 } as const;

const words = label({ name: 'label', style: 'light', colour: '#FFE9A8', align: 'left' });
const view = node({ name: 'view', at: [22, 0], size: WINDOW }, [words]);
view.with('Mask');
const band = image(`${SCREENS}/news_band`, { name: 'news', ...BAND });

export default belowNotch(node({ at: [126, 0], size: [320, 44] }, [band, view]), 66).with(
  'noticeSys/UINoticeScrollMain',
  { label: words, speed: 2 },
);
