import {
  AS_NEEDED,
  assetItem,
  atBottom,
  between,
  button,
  COMMON,
  image,
  label,
  LINE,
  list,
  redDot,
  SCREENS,
  sheet,
  states,
  touchable,
} from '../../../../kit';
import { textColours } from '../../../../kit/colours';
import { color, node } from '../../../../prefab';

// ---------------------------------------------------------------- a right

const ROW = [640, 56] as const;
const rtDec = node({ name: 'words', anchor: [0, 0.5], at: [-262, 0] }).with('RichText', {
  fontSize: 24,
  color: color(textColours.body),
});
const spIcon = image('ui/common/img3/cm_vip_01', { name: 'icon', at: [-292, 0], size: [34, 34] });
const dark = image(`${COMMON}/field`, { name: 'dark', size: ROW });
const mark = image(`${COMMON}/flag`, { name: 'mark', at: [268, 0], size: [76, 32] });
const word = label({ name: 'word', style: 'flag', at: [272, 0] });
const right = node({ size: ROW }, [dark, spIcon, rtDec, mark, word]);
right.with(
  'StateView',
  states({ of: mark, shown: [true, true, false] }, { of: word, text: ['新增', '提升', ''] }),
);
right.with('VipDecUI', {
  rtDec,
  spIcon,
  indexState: dark.with('StateView', states({ of: dark, shown: [true, false] })),
});

// ---------------------------------------------------------------- rewards

function reward(name: string, y: number) {
  const item = assetItem();
  item.with('Button');
  const items = node({ name: 'items', anchor: [0, 0.5], at: [-140, 0], size: [0, 116], scale: 0.86 }, [item]);
  items.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 16 });
  const got = image(`${SCREENS}/got`, { name: 'got', at: [280, 0], scale: 1.1 });
  const call = button('green', { name: 'call', text: 2260008, width: 112, size: 'small', at: [260, 0] });
  const ground = image(`${COMMON}/row`, { name: 'reward', at: [0, y], size: [656, 120] });
  return {
    items,
    got,
    call,
    ground: ground.add(label({ text: name, style: 'heading', at: [-234, 0] }), items, got, call),
  };
}
const [level, daily] = [reward('等级礼包', 204), reward('每日礼包', 76)];
const lbTitle = label({ name: 'rewards', style: 'heading', at: [0, 288] });
const foot = atBottom(node({ name: 'foot', size: [720, 0] }, [lbTitle, level.ground, daily.ground]), 0);

// ---------------------------------------------------------------- the sheet

const lbTqTitle = label({ style: 'tabOn', fontSize: 32 });
const arrow = (name: string, picture: string, x: number) => {
  const red = redDot({ at: [30, 30] });
  return { red, button: touchable({ name, at: [x, -52] }, image(`${SCREENS}/${picture}`), red) };
};
const [left, next] = [arrow('left', 'round_previous', -296), arrow('right', 'round_next', 296)];
const bgSp = image('ui/cz/img/vip_di_02', { name: 'ground', at: [0, -52], size: [460, 60] }).add(lbTqTitle);
const liDec = list({ size: [656, 420], gap: 4, row: right });

const root = node({ size: [720, 1280] }, [
  sheet({ top: 268 }, [bgSp, left.button, next.button]).add(between(liDec, 100, 316), foot),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true });
export default root.with('VipUI', {
  lbTitle,
  lbTqTitle,
  liDec,
  loAhReward: level.items,
  spAhGet: level.got.node,
  lbAhCall: level.call.node,
  lodyReward: daily.items,
  spDyGet: daily.got.node,
  lbDyCall: daily.call.node,
  noLeftRed: left.red.node,
  noRightRed: next.red.node,
  arrowsBts: [left.button, next.button],
  bgSp,
});
