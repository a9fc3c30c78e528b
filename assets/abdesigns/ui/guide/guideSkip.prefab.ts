import { belowNotch, button, screen } from '../../../kit';
import { call } from '../../../prefab';

/** The button to skip the tutorial. It stands below the currencies, or below the strength on a hero's page. */
const skip = button('blue', { name: 'skip', text: '跳过引导', width: 112, size: 'small', at: [214, 0] });
skip.node.set({ scale: 0.7 });
const view = screen(belowNotch(skip, 73)).with('GuideSkipView', {});
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
