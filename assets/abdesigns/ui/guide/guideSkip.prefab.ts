import { belowNotch, button, screen } from '../../../kit';
import { call } from '../../../prefab';

const skip = button('blue', { name: 'skip', text: '跳过', width: 140, size: 'small', at: [272, 0] });
const view = screen(belowNotch(skip, 24)).with('GuideSkipView', {});
skip.set({ clickEvents: [call(view, 'clickSkipBtn')] });

export default view;
