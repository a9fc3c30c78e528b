import type { SceneNode, Sprite } from '../../../src/engine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { TAB_HEIGHT } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name'>;

interface TabOptions extends Place {
  width?: number;
  height?: number;
  selected?: boolean;
}

/** A tab within a window; it can have an icon above its text. */
export function tab(
  text: string,
  {
    width = 146,
    height = TAB_HEIGHT,
    selected = false,
    icon,
    ...place
  }: TabOptions & { icon?: AnyHandle } = {},
): Handle<Sprite> {
  const face = image(`${COMMON}/${selected ? 'tab_on' : 'tab'}`, { ...place, size: [width, height] });
  if (icon) {
    icon.source.fields.at ??= [0, 14];
    return face.add(icon, label({ name: 'Label', text, style: 'tabSmall', at: [0, -23] }));
  }
  return face.add(label({ name: 'Label', text, style: selected ? 'tabOn' : 'tab' }));
}

/** Tabs side by side that share a width; the first is selected. */
export function tabs(
  names: readonly string[],
  { width = 608, ...place }: Place & { width?: number } = {},
): Handle<SceneNode> {
  const pitch = (width + GAP) / names.length;
  const all = names.map((name, i) =>
    tab(name, { width: pitch - GAP, selected: i === 0, at: [(i - (names.length - 1) / 2) * pitch, 0] }),
  );
  return node({ ...place, size: [width, TAB_HEIGHT] }, all);
}
const GAP = 7;

/** A tab between pages, with its icon. */
export function pageTab(
  icon: string,
  text: string,
  { width = 156, height = 100, selected = false, ...place }: TabOptions = {},
) {
  const big = selected ? 12 : 0;
  const face = image(`${SCREENS}/${selected ? 'page_tab_on' : 'page_tab'}`, {
    ...place,
    size: [width, height + big],
  });
  return face.add(
    image(icon, { name: 'icon', at: [0, 14], size: selected ? [58, 58] : [46, 46] }),
    label({ name: 'Label', text, style: selected ? 'pageTabOn' : 'pageTab', at: [0, -27] }),
  );
}

interface MenuPlace {
  /** The path of its icon. */
  readonly icon: string;
  readonly text: string;
}

/** The menu at the lower edge of the screen: five places, one of them lifted out. 720 x 120. */
export function menu(places: readonly MenuPlace[], selected = 0): Handle<Sprite> {
  const pitch = 720 / places.length;
  const lines = places.flatMap((_, i) =>
    i === 0 || i === selected || i === selected + 1
      ? []
      : [image(`${SCREENS}/menu_line`, { at: [i * pitch - 360, -8] })],
  );
  const all = places.map(({ icon, text }, i) => {
    const on = i === selected;
    const size = on ? 78 : 66;
    return node({ name: text, at: [(i + 0.5) * pitch - 360, 0], size: [pitch, 120] }, [
      ...(on ? [image(`${SCREENS}/menu_place`, { at: [0, 11] })] : []),
      image(icon, { name: 'icon', at: [0, on ? 24 : 13], size: [size, size] }),
      label({ name: 'Label', text, style: on ? 'menuOn' : 'pageTab', at: [0, on ? -37 : -41] }),
    ]);
  });
  return image(`${SCREENS}/menu`, { size: [720, 120] }).add(...lines, ...all);
}
