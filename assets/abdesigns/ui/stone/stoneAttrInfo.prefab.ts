import { button, COMMON, image, list, panel, popup, states } from '../../../kit';
import { node } from '../../../prefab';
import { attrLine, suitBlock } from '../tysys/sysstone/pieces';

/* The sum of the attributes of all stones of a hero. */

const ground = image(`${COMMON}/field`, { name: 'ground', size: [600, 50] });
const pair = [attrLine({ width: 288, at: [-148, 0] }), attrLine({ width: 288, at: [148, 0] })];
const row = node({ size: [604, 52] }, [ground, ...pair]);
const state = row.with('StateView', states({ of: ground, shown: [true, false] }));
row.with('HeroStone/UIHeroStoneMainAttr', { itemAttr: pair, state });

const rows = list({ size: [608, 290], at: [0, 70], gap: 4, row });
const suitInfo = suitBlock({ at: [0, -92], width: 580, slots: 3, icon: true, fontSize: 22 });
const btnAttrHelp = button('blue', { text: '属性说明', width: 220, at: [0, -246] });
const window = panel({ title: '灵石属性', size: [672, 660] }, [rows, suitInfo, btnAttrHelp]);
const stateView = window.with('StateView', states({ of: suitInfo, shown: [false, true] }));

export default popup(window).with('HeroStone/UIHeroStoneAllAttrInfo', {
  list: rows,
  suitInfo,
  stateView,
  btnAttrHelp,
});
