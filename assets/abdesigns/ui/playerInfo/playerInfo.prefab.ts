import {
  AS_NEEDED,
  assetItem,
  button,
  GRID,
  image,
  label,
  LINE,
  panel,
  popup,
  power as powerPlate,
  sideBySide,
  states,
} from '../../../kit';
import { CARD_SIZE } from '../../../kit/measures';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';
import { heroCard } from '../hero/growth';

/* The profile of another player, with the player's team for defence. */

const CARD = 0.86;
const PLACES = 8;
const size = [CARD_SIZE[0] * CARD, CARD_SIZE[1] * CARD] as const;

const place = () =>
  node({ size }, [
    image('ui/tysys/embattleitem/place', { size, opacity: 140 }),
    label({ name: 'Label', style: 'sum', fontSize: 40, opacity: 90 }),
    heroCard({ name: 'assetItem', scale: CARD }).with('Button', { pressScale: PRESS_SCALE }),
  ]);
const defLayout = node(
  { name: 'heroes', at: [0, -98], size: [4 * size[0] + 36, 2 * size[1] + 12] },
  Array.from({ length: PLACES }, place),
);
defLayout.with('Layout', { type: GRID, spacingX: 12, spacingY: 12 });

const head = assetItem({ name: 'head', at: [-212, 232], scale: 1.1 });
const nameLb = label({ name: 'name', style: 'heading', fontSize: 34, align: 'left', at: [-96, 232] });
// the power of the team below
const plate = powerPlate({ at: [194, 132] });

const ask = button('yellow', { name: 'add', text: '加为好友', width: 176 });
const end = button('danger', { name: 'remove', text: '解除好友', width: 176 });
const friends = node({ name: 'state', size: [176, 80] }, [ask, end]);
const friendState = friends.with(
  'StateView',
  states({ of: ask, shown: [true, false] }, { of: end, shown: [false, true] }),
);
const friendNode = node({ name: 'friend', size: [176, 80] }, [friends]);
// other screens add their buttons here
const btnsLayout = node({ name: 'buttons', size: [0, 80] });
btnsLayout.with('Layout', { type: LINE, resizeMode: AS_NEEDED, alignVertical: true });

export default popup(
  panel({ title: '玩家信息', size: [672, 880] }, [
    head,
    nameLb,
    plate,
    label({ text: '防守阵容（含阵营加成）', style: 'heading', align: 'left', at: [-300, 130] }),
    defLayout,
    sideBySide({ name: 'foot', at: [0, -366], gap: 12 }, [friendNode, btnsLayout]),
  ]),
).with('PlayerInfoUI', {
  head,
  nameLb,
  powerLb: plate.child('num').get('Label'),
  friendState,
  friendNode,
  defLayout,
  btnsLayout,
});
