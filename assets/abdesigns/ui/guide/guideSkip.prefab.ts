import { belowNotch, button, screen } from '../../../kit';
import { call } from '../../../prefab';

/**
 * The button to skip the tutorial. It stands between the player's head and the currencies, or between a hero page's
 * title and its buttons.
 */
const skip = button('blue', { name: 'skip', text: '跳过引导', width: 112, size: 'small', at: [-86, 0] });
skip.node.set({ scale: 0.8 });
const view = screen(belowNotch(skip, 6)).with('GuideSkipView', {});
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
