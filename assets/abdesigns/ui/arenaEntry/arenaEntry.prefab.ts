import {
  atTop,
  between,
  COMMON,
  countDown,
  image,
  label,
  list,
  lock,
  page,
  redDot,
  sideBySide,
} from '../../../kit';
import { STOREY } from '../../../kit/scenery/storeys';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* A tower with a gate for each arena. The banners beside a gate show the player's standing there. */

const { width, height, sill } = STOREY;
const y = (down: number) => height / 2 - down;

const rankLine = (name: string, x: number) => {
  const num = label({ name: 'num', style: 'number', fontSize: 31, size: [96, 44] });
  return node({ name, at: [x, y(120)] }, [
    label({ name: 'name', style: 'name', fontSize: 22, at: [0, 24] }),
    node({ name: 'num_bg', at: [0, -14] }, [num]),
  ]);
};

const bg = image('ui/arenaEntry/img/cw_jj_jjc', { name: 'bg' });
const nameLb = label({ name: 'Label', style: 'sign' });
const sign = image(`${COMMON}/sign`, {
  name: 'sign',
  at: [0, y(sill - 2)],
  size: [186, 38],
  scale: 1.22,
});
const closed = lock({ name: 'lock', at: [116, y(sill - 12)] });
const lb = label({ name: 'lb', style: 'amount', fontSize: 22 });
const countdown = countDown({ name: 'countdown', text: '', style: 'amount', fontSize: 22 });
const status = sideBySide({ name: 'lb_bg', at: [0, y(282)], gap: 4 }, [lb, countdown]);
const rankLayout = node({ name: 'bot_layout' }, [rankLine('left', -226), rankLine('right', 226)]);
const dot = redDot({ at: [116, y(56)] });
const gate = node({ size: [width, height] }, [bg, rankLayout, sign.add(nameLb), closed, status, dot]);
gate.with('Button', { pressScale: PRESS_SCALE });
const row = gate.with('ArenaEntryItem', {
  bg,
  grey: bg.with('GreyComponent'),
  redPoint: dot.with('RedNodeComp'),
  nameLb,
  lock: closed.node,
  status,
  lb,
  countdown,
  rankLayout,
});

const gates = list({ size: [width, 1032], gap: 0, row });
export default page({ title: '竞技大厅', help: 3140040 }, [
  between(gates, 128, 120),
  atTop(image('ui/common/tower/eaves'), 86),
]).with('ArenaEntryView', { list: gates });
