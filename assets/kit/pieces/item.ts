import type { Sprite } from '../../../src/engine';
import type { UISkillComp } from '../../../src/ui/composite/UISkillComp';
import type { UIStar } from '../../../src/ui/composite/UIStar';
import { type AnyHandle, frame, type Handle, node, point } from '../../prefab';
import { AS_NEEDED, LINE } from '../layout';
import { CARD_SIZE, ITEM_SIZE } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale'>;

/** Distance from one star to the next, as a share of their size. */
const PITCH = 0.87;

/** Stars side by side. */
export function stars(
  count: number,
  { size = 24, ...place }: Place & { size?: number } = {},
): Handle<UIStar> {
  const all = Array.from({ length: count }, (_, i) =>
    image(`${COMMON}/star`, {
      name: 'star',
      at: [(i - (count - 1) / 2) * size * PITCH, 0],
      size: [size, size],
    }),
  );
  const line = node({ ...place, size: [(count - 1) * size * PITCH + size, size] }, all);
  const lay = line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: size * (PITCH - 1) });
  return line.with('Star/UIStar', { lay, size: point(size, size), sp: frame(`${COMMON}/star`) });
}

interface ItemOptions extends Place {
  /** 1 white to 9 cyan; 0 is an empty place. */
  quality?: number;
  /** The path of a picture, which is shown 72 high, or a node of your own. */
  icon?: string | AnyHandle;
  count?: string;
  stars?: number;
  /** Darkened, with a lock. */
  locked?: boolean;
}

/** An item in the frame of its quality, 116 x 116, with the children "icon" and "num". */
export function item(options: ItemOptions = {}): Handle<Sprite> {
  const { quality = 1, icon, count, stars: starCount = 0, locked = false, ...place } = options;
  const ground = image(`ui/icon/quality/cm_bag_0${quality}`, { ...place, size: [ITEM_SIZE, ITEM_SIZE] });
  if (icon)
    ground.add(typeof icon === 'string' ? image(icon, { name: 'icon', at: [0, 4], size: [72, 72] }) : icon);
  if (starCount > 0) ground.add(stars(starCount, { at: [0, -52], size: 22 }));
  if (count !== undefined) {
    const at = [ITEM_SIZE / 2 - 9, starCount > 0 ? -25 : -37] as const;
    ground.add(label({ name: 'num', text: count, style: 'number', align: 'right', at }));
  }
  if (locked) ground.add(image(`${COMMON}/item_locked`, { size: [ITEM_SIZE, ITEM_SIZE] }));
  return ground;
}

/** A skill with its level, 88 wide. */
export function skill({ icon, ...place }: Place & { icon?: string } = {}): Handle<UISkillComp> {
  const room = { name: 'icon', at: [0, 4], size: [60, 60] } as const;
  const picture = icon ? image(icon, room) : node(room).with('Sprite');
  const levelLb = label({ name: 'num', text: 'Lv.1', style: 'level', fontSize: 22, at: [0, -28] });
  const bg = image(`${SCREENS}/tool`, place).add(picture, levelLb);
  return bg.with('UISkillComp', { bg, icon: picture, levelLb });
}

interface CardOptions extends Place {
  /** 3 blue to 9 cyan. */
  quality?: number;
  /** The number of the country. */
  people?: number;
  level?: string;
  stars?: number;
  /** A node that is drawn into the card's window, centred on the card. */
  portrait?: AnyHandle;
  /** A word on the coral flag in the upper right corner. */
  flag?: string;
}

/** A hero's card, 162 x 206. */
export function card(options: CardOptions = {}): Handle<Sprite> {
  const { quality = 3, people, level, stars: starCount = 0, portrait, flag, ...place } = options;
  const ground = image(`ui/icon/quality/cm_yxpzdi_${quality - 2}`, { ...place, size: CARD_SIZE });
  if (portrait) ground.add(portrait);
  ground.add(image(`ui/icon/quality/card_veil_${quality}`, { at: [0, -65] }));
  if (level) ground.add(label({ text: level, style: 'level', at: [0, -60] }));
  if (starCount > 0) ground.add(stars(starCount, { at: [0, -86] }));
  if (people !== undefined) ground.add(badge(people, { at: [-59, 81], size: [46, 46] }));
  if (flag) ground.add(cornerFlag(flag, [50, 92]));
  return ground;
}

/** The badge of a country, by the country's number; 0 is the badge for all countries. */
export const badge = (people: number, place: ImageOptions = {}) =>
  image(`ui/icon/hero_country/icon_zhenying_${people}`, place);

const cornerFlag = (text: string, at: readonly [number, number]) =>
  image(`${COMMON}/flag`, { at, size: [66, 30] }).add(label({ text, style: 'flag', at: [4, 0] }));
