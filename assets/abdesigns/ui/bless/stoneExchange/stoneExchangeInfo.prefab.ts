import { ceremony, label, list, lockButton, reward, states } from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { node } from '../../../../prefab';
import { attrLine, suitBlock } from '../../tysys/sysstone/pieces';

/* The stone that the player got from an exchange. */

const stoneBgKuang = node({ name: 'frame', size: [210, 210] }).with('Sprite');
const stoneIcon = node({ name: 'icon', size: [124, 124] }).with('Sprite');
const prize = node({ name: 'prize', at: [0, 212] }, [stoneBgKuang, stoneIcon]);
const stoneName = label({ name: 'name', style: 'name', fontSize: 32, at: [0, 130] });
const lockCom = lockButton({ name: 'lock', at: [206, 130] });

const row = attrLine({ width: 460, fontSize: 25, dark: true });
const [name, value] = [row.child('name').get('Label'), row.child('value').get('Label')];
const looks = [textColours.onDark, '#FFDB6B'];
row.set({
  stateView: row.node.with('StateView', states({ of: name, colour: looks }, { of: value, colour: looks })),
});
const rows = list({ size: [480, 190], at: [0, 8], gap: 2, row });
const suitInfo = suitBlock({ at: [0, -98], width: 560, dark: true, fontSize: 22 });

const hint = label({ text: '点击空白处关闭', style: 'light', at: [0, -222] });

const parts = [stoneName, lockCom, rows, suitInfo, hint];
const content = reward({ text: '获得灵石', height: 400, prize }, parts);
export default ceremony(content, content.child('band')).with('StoneExchange/UIStoneExchangeInfo', {
  stoneIcon,
  stoneBgKuang,
  suitInfo,
  stoneName,
  lockCom,
  list: rows,
});
