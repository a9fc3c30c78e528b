import { belowNotch, image, label, screen, SCREENS, touchable } from '../../../kit';
import { call } from '../../../prefab';

/**
 * The button to skip the tutorial. It stands between the VIP level and the coins, and is narrow enough to leave a hero's
 * name free. Its picture is left of the middle, because the touch zone must not reach the VIP level.
 */
const skip = touchable(
  { name: 'skip', at: [-81, 0] },
  image(`${SCREENS}/pill`, { at: [-12, 10], size: [64, 56] }),
  label({ text: '跳过\n引导', style: 'pill', at: [-12, 10] }).set({ lineHeight: 24 }),
);
const view = screen(belowNotch(skip, 0)).with('GuideSkipView', { button: skip.node });
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
