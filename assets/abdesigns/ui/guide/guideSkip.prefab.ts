import { belowNotch, button, screen } from '../../../kit';
import { call } from '../../../prefab';

/** The button to skip the tutorial. It stands on the right, below the currencies and a hero's strength. */
const skip = button('blue', { name: 'skip', text: '跳过引导', width: 152, size: 'small', at: [276, 0] });
const view = screen(belowNotch(skip, 124)).with('GuideSkipView', { button: skip.node });
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
