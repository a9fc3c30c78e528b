import {
  AS_NEEDED,
  atTop,
  between,
  COMMON,
  empty,
  image,
  label,
  LINE,
  list,
  panel,
  popup,
  tab,
} from '../../../kit';
import { call, node } from '../../../prefab';

/* The rewards that players have drawn: those of all players, or only the player's own. */

const words = node({ name: 'lb_layout', anchor: [0, 0.5], at: [-280, 0] }, [
  label({ name: 'get_lb', style: 'body', fontSize: 24 }),
  label({ name: 'asset_lb', style: 'name', fontSize: 24 }),
]);
words.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 8, alignVertical: true });
const row = image(`${COMMON}/row`, { name: 'row', size: [610, 68] }).add(words);

const width = 300;
const server = tab('全服记录', { width, selected: true, at: [-154, 0] });
const self = tab('我的记录', { width, at: [154, 0] });
const rows = list({ size: [620, 760], gap: 6, row });
const nobody = empty('还没有抽奖记录', { name: 'nobody' });
const root = popup(
  panel({ title: '抽奖记录', size: [672, 1000], grows: true }, [
    atTop(node({ name: 'tabs', size: [608, 66] }, [server, self]), 100),
    between(rows, 180, 44),
    nobody,
  ]),
);
const view = root.with('GoddessNoticeView', {
  list: rows,
  nobody,
  selfState: self.get('StateView'),
  serverState: server.get('StateView'),
});
self.get('Button').set({ clickEvents: [call(view, 'onClickSelf')] });
server.get('Button').set({ clickEvents: [call(view, 'onClickServer')] });
export default view;
