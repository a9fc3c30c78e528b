import {
  button,
  closeButton,
  COMMON,
  image,
  label,
  labelOf,
  list,
  panel,
  redDot,
  screen,
  sideBySide,
  veil,
} from '../../../kit';
import { node } from '../../../prefab';

/** Groups of servers on the left, the servers of one group on the right. */
const [GROUP, SERVER] = [180, 416];
const group = node({ size: [GROUP, 80] }, [
  image(`${COMMON}/tab`, { size: [GROUP, 72] }),
  image(`${COMMON}/tab_on`, { name: 'img_selected', size: [GROUP, 72] }),
  label({ name: 'nameLb1', style: 'tab', size: [GROUP - 20, 36] }),
  label({ name: 'nameLb2', style: 'tabOn', size: [GROUP - 20, 36] }),
]);
group.with('Button');
group.with('MainListItem');

const chosen = image(`${COMMON}/row_on`, { size: [SERVER, 88] });
const server = image(`${COMMON}/row`, { size: [SERVER, 88] }).add(
  chosen,
  image('resources/common/img3/dl_icon_green', { name: 'statusSp', at: [-172, 0] }),
  node({ name: 'Layout' }, [
    label({ name: 'label_name', style: 'heading', align: 'left', at: [-146, 0], size: [210, 40] }),
    label({ name: 'weihuLb', text: '维护中', style: 'caption', align: 'right', at: [186, 0] }),
  ]),
  redDot({ text: '新', at: [186, 26] }).node.set({ name: 'cm_btn_new' }),
);
server.with('Button');
server.with('MainListItem', { selectedMode: 1, selectedFlag: chosen.node });

const titleLb = label({ style: 'title' });
const btnClose = closeButton();
const btnConfirm = button('yellow', { width: 260, at: [0, -312] });
const arenList = list({ size: [GROUP, 490], at: [-214, 32], row: group, selects: true });
const serverList = list({ size: [SERVER, 490], at: [96, 32], row: server, selects: true });
const lights = [
  ['green', '良好'],
  ['yellow', '拥挤'],
  ['red', '爆满'],
] as const;
const legend = sideBySide(
  { at: [0, -240], gap: 8 },
  lights.flatMap(([colour, text]) => [
    image(`resources/common/img3/dl_icon_${colour}`, { scale: 0.8 }),
    label({ text, style: 'caption' }),
  ]),
);

export default screen(
  veil(),
  panel({ title: titleLb, size: [672, 780], close: btnClose }, [arenList, serverList, legend, btnConfirm]),
).with('ServerListDialog', {
  btnConfirm,
  btnClose,
  arenList,
  serverList,
  btnLb: labelOf(btnConfirm),
  titleLb,
});
