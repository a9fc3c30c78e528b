import type { SceneNode, Toggle } from '../../../src/engine';
import type { CBMode, CheckBox } from '../../../src/ui/controls/CheckBox';
import type { UIBtnScaleType } from '../../../src/ui/controls/UIBtnScaleType';
import type { UIBtnSelected } from '../../../src/ui/controls/UIBtnSelected';
import type { UIPageTab1 } from '../../../src/ui/controls/UIPageTab1';
import type { UIPageTabItem1 } from '../../../src/ui/controls/UIPageTabItem1';
import { type AnyHandle, Handle, node, prefab } from '../../prefab';
import { AS_NEEDED, LINE } from '../layout';
import { gaps, TAB_HEIGHT, TOUCH } from '../measures';
import { COMMON, image, type ImageOptions, SCREENS, slot } from './image';
import { redDot } from './marks';
import { states } from './states';
import { label, textStyles } from './text';

type Place = Pick<ImageOptions, 'at' | 'name' | 'scale'>;

/*
 * Tabs, check boxes and menus: each choice has one look at rest, and another that covers it while it is selected.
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

/**
 * Groups toggles so that only one is selected. Listen to "toggle" on the node: the event passes the selected
 * toggle.
 */
function oneOf(place: Place, size: Size, children: readonly AnyHandle[]): Handle<SceneNode> {
  const group = node({ ...place, size }, children);
  group.with('ToggleGroup');
  return group;
}

/** A tab within a window, if needed with an icon above its text. Both of its looks have a "Label". */
export function tab(
  text: string,
  { width = 146, height = TAB_HEIGHT, icon, selected = false, ...place }: TabOptions & { icon?: string } = {},
): Handle<UIBtnScaleType> {
  const size = [width, height] as const;
  const room = icon ? ({ at: [0, -23], fontSize: 22 } as const) : ({ size: [width - 24, 40] } as const);
  const [tx1, tx2] = [
    label({ name: 'Label', text, style: 'tab', ...room }),
    label({ name: 'Label', text, style: 'tabOn', ...room }),
  ];
  const look = (picture: string, words: AnyHandle) => [
    image(`${COMMON}/${picture}`, { size }),
    ...(icon ? [image(icon, { at: [0, 14], size: [44, 44] })] : []),
    words,
  ];
  const chosen = node({ name: 'selected' }, look('tab_on', tx2));
  const face = node({ ...place, size }, [...look('tab', tx1), chosen]);
  return face.with('Button/UIBtnScaleType', {
    btn: face.with('Button'),
    showBtnText: true,
    tx1,
    tx2,
    enableStateView: true,
    stateView: face.with('StateView', {
      ...states({ of: chosen, shown: [false, true] }),
      _curstate: selected ? 1 : 0,
    }),
  });
}

const GAP = 7;

/** The red dot at the upper right corner of a tab. */
export function tabDot(redName: string, [width, height]: Size): AnyHandle {
  const dot = redDot({ at: [width / 2 - 9, height / 2 - 9] });
  dot.with('RedNodeComp', { redName });
  return dot;
}

interface TabsOptions extends Place {
  width?: number;
  /** The name of the red dot of each tab; null for none. */
  reds?: readonly (string | null)[];
}

/**
 * Tabs side by side that share a width; the first one is selected. Your component takes the group,
 * `kinds.get('Button/UIBtnTab')`, and its buttons, `tabsOf(kinds)`.
 */
export function tabs(
  names: readonly string[],
  { width = 608, reds = [], ...place }: TabsOptions = {},
): Handle<SceneNode> {
  const pitch = (width + GAP) / names.length;
  const all = names.map((name, i) => {
    const at = [(i - (names.length - 1) / 2) * pitch, 0] as const;
    const one = tab(name, { width: pitch - GAP, at, selected: i === 0 });
    return reds[i] ? one.add(tabDot(reds[i], [pitch - GAP, TAB_HEIGHT])) : one;
  });
  const group = node({ ...place, size: [width, TAB_HEIGHT] }, all);
  group.with('Button/UIBtnTab', { lastView: all[0] });
  return group;
}

export const tabsOf = (group: Handle<SceneNode>): Handle<UIBtnScaleType>[] =>
  group.source.children.map((one) => new Handle<SceneNode>(one).get('Button/UIBtnScaleType'));

const PAGE_TAB = [156, 100] as const;
/** How much taller the selected tab is. */
const TALLER = 12;

/** A tab between pages, with its icon. */
export function pageTab(icon: string, text: string, options: TabOptions = {}): Handle<UIPageTabItem1> {
  const { button, stateView, loader, name, dot } = iconFace(icon, text, options);
  return button.with('UIPageTabItem1', {
    rootState: stateView,
    icon: loader,
    nameLb: name,
    redPoint: dot('redPoint'),
    redPoint2: dot('redPoint2'),
  });
}

/** A choice that looks like a page tab but does not belong to a row of tabs. */
export function iconChoice(icon: string, text: string): Handle<UIBtnSelected> {
  const { button, stateView, loader, name, dot } = iconFace(icon, text, {});
  return button.with('UIBtnSelected', {
    iconLoader: loader,
    txt: name,
    stateView,
    redPoint: dot('redPoint'),
    greyComp: button.with('GreyComponent', { _enableGrey: false }),
  });
}

function iconFace(
  icon: string,
  text: string,
  { width = PAGE_TAB[0], height = PAGE_TAB[1], selected = false, ...place }: TabOptions,
) {
  const chosen = image(`${SCREENS}/page_tab_on`, {
    name: 'selected',
    at: [0, TALLER / 2],
    size: [width, height + TALLER],
  });
  const loader = slot({ name: 'icon', picture: icon, at: [0, 14], size: [46, 46] });
  const name = label({ name: 'Label', text, style: 'pageTab', at: [0, -27] });
  const { pageTab: rest, pageTabOn: on } = textStyles;
  const stateView = {
    ...states(
      { of: chosen, shown: [false, true] },
      {
        of: loader,
        at: [
          [0, 14],
          [0, 25],
        ],
        size: [
          [46, 46],
          [54, 54],
        ],
      },
      {
        of: name,
        at: [
          [0, -27],
          [0, -24],
        ],
        scale: [1, on.size / rest.size],
        colour: [rest.colour, on.colour],
        outline: [rest.outline[0], on.outline[0]],
      },
    ),
    _curstate: selected ? 1 : 0,
  };
  const face = node({ ...place, size: [width, height] }, [
    image(`${SCREENS}/page_tab`, { size: [width, height] }),
    chosen,
    loader,
    name,
  ]);
  const dot = (called: string) => {
    const spot = redDot({ name: called, at: [width / 2 - 8, height / 2 - 8] });
    face.add(spot);
    return spot.with('RedNodeComp');
  };
  return { button: face.with('Button'), stateView: face.with('StateView', stateView), loader, name, dot };
}

interface PageTabsOptions extends Place {
  width?: number;
  gap?: number;
  /** The path of the prefab of a tab. */
  tab?: string;
}

/** A bar of page tabs that scrolls sideways. Your component creates the tabs. */
export function pageTabs({
  width = 688,
  gap = gaps.buttons,
  tab = 'ui/common/pageTab',
  ...place
}: PageTabsOptions = {}): Handle<UIPageTab1> {
  const height = PAGE_TAB[1] + 2 * TALLER;
  const { view, content } = sideways([width, height], gap);
  view.with('Widget', { isAlignLeft: true, isAlignRight: true });
  const scroll = node({ name: 'scroll', size: [width, height] }, [view]);
  // when the bar has many tabs, it makes room on the left
  scroll.with('Widget', { isAlignLeft: true, isAlignRight: true });
  return node({ ...place, size: [width, height] }, [scroll]).with('UIPageTab1', {
    itemPfb: prefab(tab),
    scroll: scroll.with('ScrollView', { content, horizontal: true, vertical: false }),
  });
}

/** Width of a tab in the foot of a page, by the number of tabs that fit beside the back button. */
export const footTabWidths = { 4: 144, 5: 108 } as const;
export type FootTabs = keyof typeof footTabWidths;

/** The page tabs in the foot of a `page`: four or five are visible, more of them scroll. */
export const footTabs = (most: FootTabs = 4): Handle<UIPageTab1> =>
  pageTabs({ width: 608, gap: 8, at: [52, -6], tab: `ui/common/footTab${most}` });

export interface FootChoice {
  /** The path of a picture. */
  readonly icon: string;
  readonly text: string;
  /** The red dot of this choice. */
  readonly red?: Handle<SceneNode>;
  /** A lock on the picture, which the screen shows while the choice is locked. */
  readonly lock?: Handle<SceneNode>;
}

/** Up to four fixed tabs in the foot of a `page`, for the buttons of a `Button/UIBtnTab`. */
export function footChoices(choices: readonly FootChoice[]): Handle<UIBtnScaleType>[] {
  const size = [142, PAGE_TAB[1]] as const;
  return choices.map(({ icon, text, red, lock }, i) => {
    const chosen = image(`${SCREENS}/page_tab_on`, {
      name: 'selected',
      at: [0, TALLER / 2],
      size: [size[0], size[1] + TALLER],
    });
    const [tx1, tx2] = [
      label({ name: 'Label', text, style: 'pageTab', fontSize: 22, at: [0, -28] }),
      label({ name: 'Label', text, style: 'pageTabOn', fontSize: 24, at: [0, -26] }),
    ];
    const face = node({ name: text, at: [52 + (i - (choices.length - 1) / 2) * (size[0] + 8), -6], size }, [
      image(`${SCREENS}/page_tab`, { size }),
      chosen,
      image(icon, { name: 'icon', at: [0, 14], size: [50, 50] }),
      tx1,
      tx2,
      ...(lock ? [lock.set({ at: [18, 4] })] : []),
      ...(red ? [red.set({ at: [size[0] / 2 - 10, size[1] / 2 - 6] })] : []),
    ]);
    return face.with('Button/UIBtnScaleType', {
      btn: face.with('Button'),
      enableStateView: true,
      stateView: face.with(
        'StateView',
        states(
          { of: chosen, shown: [false, true] },
          { of: tx1, shown: [true, false] },
          { of: tx2, shown: [false, true] },
        ),
      ),
    });
  });
}

/** A scroll window for pieces in one line that begins on the left. */
function sideways(size: Size, spacingX: number) {
  const fromLeft = { anchor: [0, 0.5], size } as const;
  const content = node({ name: 'content', ...fromLeft });
  content.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX });
  const view = node({ name: 'view', at: [-size[0] / 2, 0], ...fromLeft }, [content]);
  view.with('Mask');
  return { view, content };
}

interface MenuPlace {
  /** The path of the icon. */
  readonly icon: string;
  readonly text: string;
}

/** The main menu at the lower edge of the screen: 720 x 120. */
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

/** A check box with its text on the right; a tap on either toggles it. */
export function checkBox(text: string, place: ChoiceOptions = {}): Handle<Toggle> {
  const { size, rest, mark } = box(text);
  return toggle(place, size, rest, [mark('check_on')]);
}

/** As `checkBox`, with a third state for choices that are partly selected. */
export function partBox(
  text: string,
  { select = 0, ...place }: Place & { select?: CBMode } = {},
): Handle<CheckBox> {
  const { size, rest, mark } = box(text);
  const [halfSprite, allSprite] = [mark('check_half', SCREENS), mark('check_on')];
  const face = node({ ...place, size }, [...rest, halfSprite, allSprite]);
  face.with('Button');
  return face.with('CheckBox', { halfSprite, allSprite, select });
}

function box(text: string) {
  const width = TOUCH + text.length * 25;
  const mark = (picture: string, folder = COMMON) =>
    image(`${folder}/${picture}`, { at: [(TOUCH - width) / 2, 0] });
  const rest = [mark('check_off'), label({ name: 'Label', text, align: 'left', at: [80 - width / 2, 0] })];
  return { size: [width, TOUCH] as const, rest, mark };
}
