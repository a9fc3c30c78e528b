import type { SceneNode, Toggle } from '../../../src/engine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { TAB_HEIGHT, TOUCH } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { label } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale'>;

/*
 * What can be chosen: each shows one look at rest and another one while it is selected, on top.
 */

type Size = readonly [width: number, height: number];

interface ChoiceOptions extends Place {
  selected?: boolean;
}

interface TabOptions extends ChoiceOptions {
  width?: number;
  height?: number;
}

function toggle(
  { selected = false, ...place }: ChoiceOptions,
  size: Size,
  rest: readonly AnyHandle[],
  chosen: readonly AnyHandle[],
): Handle<Toggle> {
  const checkMark = node({ name: 'selected' }, chosen);
  return node({ ...place, size }, [...rest, checkMark]).with('Toggle', { checkMark, checked: selected });
}

/** Lets one of the toggles be selected. Listen to "toggle" on the node: it hands over the chosen one. */
function oneOf(place: Place, size: Size, children: readonly AnyHandle[]): Handle<SceneNode> {
  const group = node({ ...place, size }, children);
  group.with('ToggleGroup');
  return group;
}

/** A tab within a window; it can have an icon above its text. Both looks have a "Label". */
export function tab(
  text: string,
  { width = 146, height = TAB_HEIGHT, icon, ...place }: TabOptions & { icon?: string } = {},
): Handle<Toggle> {
  const size = [width, height] as const;
  const room = icon ? ({ at: [0, -23], fontSize: 21 } as const) : ({ size: [width - 24, 40] } as const);
  const look = (picture: string, style: 'tab' | 'tabOn') => [
    image(`${COMMON}/${picture}`, { size }),
    ...(icon ? [image(icon, { at: [0, 14], size: [44, 44] })] : []),
    label({ name: 'Label', text, style, ...room }),
  ];
  return toggle(place, size, look('tab', 'tab'), look('tab_on', 'tabOn'));
}

const GAP = 7;

/** Tabs side by side that share a width; the first one is selected. */
export function tabs(
  names: readonly string[],
  { width = 608, ...place }: Place & { width?: number } = {},
): Handle<SceneNode> {
  const pitch = (width + GAP) / names.length;
  const all = names.map((name, i) =>
    tab(name, { width: pitch - GAP, at: [(i - (names.length - 1) / 2) * pitch, 0], selected: i === 0 }),
  );
  return oneOf(place, [width, TAB_HEIGHT], all);
}

/** A tab between pages, with its icon; the selected one stands out by 12 at the top. */
export function pageTab(
  icon: string,
  text: string,
  { width = 156, height = 100, ...place }: TabOptions = {},
): Handle<Toggle> {
  const rest = [
    image(`${SCREENS}/page_tab`, { size: [width, height] }),
    image(icon, { name: 'icon', at: [0, 14], size: [46, 46] }),
    label({ name: 'Label', text, style: 'pageTab', at: [0, -27] }),
  ];
  const chosen = [
    image(`${SCREENS}/page_tab_on`, { at: [0, 6], size: [width, height + 12] }),
    image(icon, { name: 'icon', at: [0, 20], size: [58, 58] }),
    label({ name: 'Label', text, style: 'pageTabOn', at: [0, -22] }),
  ];
  return toggle(place, [width, height], rest, chosen);
}

interface MenuPlace {
  /** The path of its icon. */
  readonly icon: string;
  readonly text: string;
}

/** The menu at the lower edge of the screen: 720 x 120. */
export function menu(places: readonly MenuPlace[], selected = 0): Handle<SceneNode> {
  const pitch = 720 / places.length;
  const ground = image(`${SCREENS}/menu`);
  const lines = places
    .slice(1)
    .map((_, i) => image(`${SCREENS}/menu_line`, { at: [(i + 1) * pitch - 360, -8] }));
  const all = places.map(({ icon, text }, i) => {
    const rest = [
      image(icon, { name: 'icon', at: [0, 13], size: [66, 66] }),
      label({ name: 'Label', text, style: 'pageTab', at: [0, -41] }),
    ];
    const chosen = [
      image(`${SCREENS}/menu_place`, { at: [0, 11] }),
      image(icon, { name: 'icon', at: [0, 24], size: [78, 78] }),
      label({ name: 'Label', text, style: 'menuOn', at: [0, -37] }),
    ];
    return toggle({ at: [(i + 0.5) * pitch - 360, 0], selected: i === selected }, [pitch, 120], rest, chosen);
  });
  return oneOf({ name: 'menu' }, [720, 120], [ground, ...lines, ...all]);
}

/** A box to tick, with its text on the right: both are one touch zone. */
export function checkBox(text: string, place: ChoiceOptions = {}): Handle<Toggle> {
  const width = TOUCH + text.length * 25;
  const start = -width / 2;
  const rest = [
    image(`${COMMON}/check_off`, { at: [start + TOUCH / 2, 0] }),
    label({ name: 'Label', text, align: 'left', at: [start + 80, 0] }),
  ];
  const chosen = [image(`${COMMON}/check_on`, { at: [start + TOUCH / 2, 0] })];
  return toggle(place, [width, TOUCH], rest, chosen);
}
