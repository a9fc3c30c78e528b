import { belowNotch, image, label, screen, SCREENS, touchable } from '../../../kit';
import { call } from '../../../prefab';

/**
 * The button to skip the tutorial. It stands between the VIP level and the coins, and is narrow enough to leave a hero's
 * name free. Its picture is left of the middle, because the touch zone must not reach the VIP level, and hides the help
 * button behind a long title, which takes no taps during a lesson.
 */
const skip = touchable(
  { name: 'skip', at: [-81, 0] },
  image(`${SCREENS}/pill`, { at: [-24, 10], size: [64, 56] }),
  label({ text: '跳过\n引导', style: 'pill', at: [-24, 10] }).set({ lineHeight: 24 }),
);
const view = screen(belowNotch(skip, 0)).with('GuideSkipView', { button: skip.node });
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
