import { belowNotch, image, label, screen, SCREENS, touchable } from '../../../kit';
import { call } from '../../../prefab';

/** The button to skip the tutorial. It stands between VIP level and coins, where no screen has anything. */
const skip = touchable(
  { name: 'skip', at: [-77, 0] },
  image(`${SCREENS}/pill`, { at: [0, 6], size: [106, 40] }),
  label({ text: '跳过引导', style: 'pill', at: [0, 6] }),
);
const view = screen(belowNotch(skip, 0)).with('GuideSkipView', { button: skip.node });
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
