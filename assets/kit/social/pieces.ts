import type { Button, SceneNode, Sprite } from '../../../src/engine';
import { type Handle, node } from '../../prefab';
import { button } from '../pieces/button';
import { image, type ImageOptions, SCREENS } from '../pieces/image';
import { avatar } from '../pieces/player';
import { label, textStyles } from '../pieces/text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale' | 'hidden'>;

/** Free space between a message's text and the edges of its bubble. */
const EDGE = [42.5, 28.25] as const;
const LETTER = textStyles.body.size;
const LINE = 1.3 * LETTER;
/** The longest line of a message. */
const WIDEST = 18 * LETTER;

interface TalkOptions extends Place {
  width?: number;
  own?: boolean;
  /** The path of a picture. */
  head: string;
  name: string;
  time: string;
  text: string;
}

/** A chat message. The player's own messages stand on the right. The height depends on the text. */
export function talk({
  width = 688,
  own = false,
  head,
  name,
  time,
  text,
  ...place
}: TalkOptions): Handle<SceneNode> {
  const way = own ? -1 : 1;
  const long = [...text].reduce((sum, letter) => sum + (letter < '\u0100' ? 0.56 : 1) * LETTER, 0);
  const lines = Math.ceil(long / WIDEST);
  const size = [Math.min(long, WIDEST) + EDGE[0], lines * LINE + EDGE[1]] as const;
  const height = Math.max(100, size[1] + 45);
  const [top, side] = [height / 2, (-width / 2) * way];
  const start = side + 120 * way;
  const middle = start + (size[0] / 2) * way;
  const align = own ? 'right' : 'left';
  return node({ ...place, size: [width, height] }, [
    avatar({ head, at: [side + 52 * way, top - 52], scale: 0.78, card: true }),
    label({ name: 'name', text: name, style: 'caption', align, at: [start, top - 14] }),
    label({
      name: 'time',
      text: time,
      style: 'caption',
      fontSize: 22,
      colour: '#9A8A76',
      align,
      at: [start + way * (14 + [...name].length * textStyles.caption.size), top - 14],
    }),
    image(`ui/chat/img/${own ? 'talk_own' : 'talk'}`, {
      name: 'content',
      at: [middle, top - 32 - size[1] / 2],
      size,
    }).add(
      label({
        name: 'msg',
        text,
        wrap: size[0] - EDGE[0] + 6,
        align: 'left',
        at: [EDGE[0] / 2 - size[0] / 2, size[1] / 2 - EDGE[1] / 2],
      }),
    ),
  ]);
}

/** The date above the following messages. */
export const dateLine = (text: string): Handle<SceneNode> =>
  node({ size: [688, 50] }, [
    image('ui/chat/img/date', { size: [40 + text.length * 12, 34] }).add(
      label({ text, style: 'caption', fontSize: 22 }),
    ),
  ]);

/** News that scroll below the upper edge of the game, over all screens. */
export const news = (text: string, place: Place = {}): Handle<Sprite> =>
  image(`${SCREENS}/news_band`, { name: 'news', ...place }).add(
    label({
      name: 'label',
      text,
      style: 'light',
      colour: '#FFE9A8',
      align: 'left',
      at: [-248, 0],
      size: [550, 36],
    }),
  );

/** A small square button with an icon but no text, for rows. */
export const signButton = (tone: 'blue' | 'green', icon: string, place: Place = {}): Handle<Button> =>
  button(tone, { ...place, icon, width: 88, size: 'small' });

/** The envelope of a mail, closed or read, with or without a gift. */
export const envelope = (name: 'new' | 'new_gift' | 'read' | 'read_gift', place: Place = {}) =>
  image(`ui/mail/img/mail_${name}`, place);
