import { atTop, image, label, SCREENS } from '../../../kit';
import { node } from '../../../prefab';

/* News that scroll below the upper edge of the game, over all screens. */

const WINDOW = [548, 40] as const;

const words = label({ name: 'label', style: 'light', colour: '#FFE9A8', align: 'left' });
const view = node({ name: 'view', at: [24, 0], size: WINDOW }, [words]);
view.with('Mask');
const band = image(`${SCREENS}/news_band`, { name: 'news' });

export default atTop(node({ size: [640, 56] }, [band, view]), 92).with('noticeSys/UINoticeScrollMain', {
  label: words,
  speed: 2,
});
