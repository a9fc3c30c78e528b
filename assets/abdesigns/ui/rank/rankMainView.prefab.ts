import { AS_NEEDED, atBottom, between, COMMON, image, label, LINE, list, sheet, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { rankItem } from './rankItem';

const TAB = [164, 64] as const;

/* A ranking, with the player's own place at the lower edge. */

const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: TAB });
const words = label({ name: 'Label', style: 'tab', size: [146, 40] });
const tab = node({ name: 'tab', size: TAB }, [image(`${COMMON}/tab`, { size: TAB }), chosen, words]);
tab.with('Button', { pressScale: PRESS_SCALE });
tab.with(
  'StateView',
  states(
    { of: chosen, shown: [false, true] },
    { of: words, colour: [textColours.heading, textColours.onTab] },
  ),
);
const tabBtnLayout = node({ name: 'tabs', at: [0, -46], size: [0, TAB[1]] }, [tab]);
tabBtnLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 8, alignVertical: true });

const rankerName = label({ name: 'ranker', style: 'caption', align: 'left', at: [-138, 0] });
const valueInfo = label({ name: 'value', style: 'caption', align: 'right', at: [316, 0] });
const titles = node({ name: 'titles', at: [0, -26] }, [
  label({ text: '排名', style: 'caption', at: [-294, 0] }),
  rankerName,
  valueInfo,
]);

const rows = list({ size: [720, 900], edge: 16, row: rankItem() });
const own = rankItem({ name: 'own' });
const root = node({ size: [720, 1280] }, [
  sheet({ top: 104 }, [tabBtnLayout, titles]).add(between(rows, 46, 146), atBottom(own, 12)),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
const high = [0, -26] as const;
const low = [0, -104] as const;
const rootState = root.with(
  'StateView',
  states(
    { of: own, shown: [true, true, false, false] },
    { of: tabBtnLayout, shown: [false, true, false, true] },
    { of: titles, at: [high, low, high, low] },
  ),
);
export default root.with('Rank/UIRankMain', {
  rootState,
  list: rows,
  tabBtnLayout,
  rankerName,
  valueInfo,
  uiRankItem: own,
});
