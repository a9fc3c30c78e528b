import { atBottom, atTop, between, label, list, panel, popup, pullDown, sideBySide } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { node, prefab } from '../../../prefab';

/* The camps to which the player can send heroes. */

const suit = (name: string) => node({ name, size: [46, 46] }).with('Sprite');
const [spOutIcon1, spOutIcon2, spFilterIcon] = [suit('first'), suit('second'), suit('chosen')];
const lbOutBuff = label({ name: 'bonus', style: 'sum', colour: textColours.enough, fontSize: 26 });
const today = sideBySide({ name: 'today', at: [-150, 0], gap: 6 }, [
  label({ text: '今日灵石', style: 'heading', fontSize: 25 }),
  spOutIcon1,
  spOutIcon2,
  lbOutBuff,
  label({ text: '%', style: 'sum', colour: textColours.enough, fontSize: 26 }),
]);

const pdbStone = pullDown({ name: 'suits', at: [160, 0], rows: 7 });
const dropped = pdbStone.child('dropped').get('List');
pdbStone.set({ btnList: { list: dropped, enableEasy: false, itemPrefab: prefab('ui/common/dropRow') } });
spFilterIcon.node.set({ at: [-100, 0] });
pdbStone.add(spFilterIcon);

const rows = list({ name: 'camps', size: [616, 790], edge: 4, row: 'ui/camp/camp_test_item' });
const lbTest = label({ name: 'teams', style: 'sum', fontSize: 25 });

export default popup(
  panel({ title: '英雄试炼', help: 3140052, size: [672, 1100], grows: true }, [
    between(rows, 188, 84),
    atBottom(node({ name: 'out', size: [608, 40] }, [lbTest]), 32),
    // added last, so that the drop-down list of sets covers the rows
    atTop(node({ name: 'head', size: [608, 72] }, [today, pdbStone]), 104),
  ]),
).with('CampTestListUI', { list: rows, lbTest, spOutIcon1, spOutIcon2, lbOutBuff, spFilterIcon, pdbStone });
