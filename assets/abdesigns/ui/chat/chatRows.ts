import { AS_NEEDED, avatar, image, label, LINE } from '../../../kit';
import { type AnyHandle, node } from '../../../prefab';

export const WIDTH = 688;
/** Width of the widest text in a speech bubble. */
const WIDEST = 468;
const [SIDE, TOP] = [21, 14];

/** A chat message, placed from the upper edge of its row. */
export function chatLine(own: boolean) {
  const way = own ? -1 : 1;
  const side = (-WIDTH / 2) * way;
  const start = side + 120 * way;
  const anchor = own ? 1 : 0;
  const face = avatar({ name: 'head', at: [side + 52 * way, -52], scale: 0.78, card: true });
  const nameLb = label({ name: 'name', style: 'caption' });
  const timeLb = label({ name: 'time', style: 'caption', fontSize: 22, colour: '#9A8A76' });
  const heading: AnyHandle[] = own ? [timeLb, nameLb] : [nameLb, timeLb];
  const words = node({ name: 'heading', anchor: [anchor, 0.5], at: [start, -14], size: [0, 30] }, heading);
  words.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 14, alignVertical: true });
  const msgLb = label({
    name: 'msg',
    wrap: WIDEST,
    align: 'left',
    anchor: [anchor, 1],
    at: [SIDE * way, -TOP],
  });
  const content = image(`ui/chat/img/${own ? 'talk_own' : 'talk'}`, {
    name: 'content',
    anchor: [anchor, 1],
    at: [start, -32],
    size: [120, 62],
  }).add(msgLb);
  return node({ name: own ? 'own' : 'other', size: [WIDTH, 0] }, [face, words, content]).with(
    'Chat/UIChatLine',
    { avatar: face, nameLb, timeLb, msgLb, content: content.node, widest: WIDEST },
  );
}

export function dateHeader() {
  const dateLb = label({ style: 'caption', fontSize: 22 });
  return node({ name: 'date', size: [WIDTH, 50] }, [
    image('ui/chat/img/date', { size: [230, 34] }).add(dateLb),
  ]).with('Chat/UIDateLine', { dateLb });
}
