import { AS_NEEDED, belowNotch, COMMON, image, label, LINE, redDot, states, tabHelp } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

const SIZE = [164, 72] as const;

const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: SIZE });
const words = label({ name: 'nameLb', style: 'tab', size: [140, 40] });
const tab = node({ name: 'fund', size: SIZE }, [
  image(`${COMMON}/tab`, { size: SIZE }),
  chosen,
  words,
  redDot({ at: [72, 28] }),
]);
tab.child('redPoint').with('RedNodeComp');
tab.with('Button', { pressScale: PRESS_SCALE });
tab.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: words, colour: [textColours.heading, textColours.onTab] },
  ),
);

const btnLayout = node({ name: 'funds', size: [0, SIZE[1]] }, [tab]);
btnLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 8, alignVertical: true });
const tabNode = node({ name: 'tab', size: [720, 1280] });
tabNode.with('Widget', { isAlignTop: true, isAlignBottom: true });

const root = node({ size: [720, 1280] }, [tabNode, belowNotch(btnLayout, 112), tabHelp(3140038)]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('FundMainView', { tabNode, btnLayout });
