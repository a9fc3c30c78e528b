import { atBottom, avatar, button, image, label, screen, SCREENS, sideBySide, states } from '../../../kit';
import { clip, node } from '../../../prefab';

/* The search for a rival, then both players before their match, the player of this game below. */

/** The head, the name and the server of one player. */
function side(name: 'own' | 'rival') {
  const isOwn = name === 'own';
  const head = avatar({ name: 'head', at: [0, 30], scale: 1.9 });
  const title = label({ name: 'name', style: 'name', fontSize: 32, at: [0, -118], size: [300, 44] });
  const server = label({ name: 'server', style: 'amount', fontSize: 24, at: [0, -166] });
  const plate = image(`${SCREENS}/side_${isOwn ? 'own' : 'enemy'}`, { at: [0, -118], size: [352, 68] });
  const at = isOwn ? ([-110, -250] as const) : ([110, 300] as const);
  return { whole: node({ name, at }, [head, plate, title, server]), head, title, server };
}
const [own, rival] = [side('own'), side('rival')];

const timeLb = label({ name: 'time', style: 'number', fontSize: 40 });
const search = node({ name: 'search' }, [
  image(`${SCREENS}/avatar`, { at: [110, 330], scale: 1.9, tint: '#7A2A3C' }),
  label({ text: '?', style: 'festive', fontSize: 110, at: [110, 336] }),
  sideBySide({ at: [110, 176], gap: 14 }, [
    label({ text: '正在寻找对手', style: 'name', fontSize: 30 }),
    timeLb,
  ]),
]);
const btnCancel = button('blue', { text: '取消匹配', width: 260 });
const versus = image('ui/duel/img/versus', { name: 'versus', at: [0, 14], scale: 1.3 });
const animNode = node({ name: 'meeting' }, [own.whole, rival.whole, versus]);
animNode.with('ClipPlayer', { clips: [clip('ui/tysys/sys_arenaMerge/meeting')] });

const root = screen(image('ui/arenaMerge/img/clash'), search, animNode, atBottom(btnCancel, 60));
const state = root.with(
  'StateView',
  states(
    { of: search, shown: [true, false] },
    { of: animNode, shown: [false, true] },
    { of: btnCancel, shown: [true, false] },
  ),
);
export default root.with('arenaMerge/UIArenaMergeMatch', {
  state,
  timeLb,
  btnCancel,
  animNode,
  avatars: [own.head.get('UIAvatarComp'), rival.head.get('UIAvatarComp')],
  names: [own.title, rival.title],
  servers: [own.server, rival.server],
});
