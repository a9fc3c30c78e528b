import type { HorizontalAlign, Label, NodeFields, Overflow } from '../../../src/engine';
import { color, font, type Handle, node, point } from '../../prefab';
import { coral, gold, ink, teal, textColours } from '../colours';

interface TextStyle {
  readonly size: number;
  readonly colour: string;
  /** The font for headings or numbers; without one, the font for reading. */
  readonly font?: 'title' | 'number';
  readonly bold?: boolean;
  readonly outline?: readonly [colour: string, width: number];
  /** A copy of the letters, shifted down, as their shadow. */
  readonly twin?: readonly [colour: string, down: number];
}

const { title, onDark, onTab, onYellow, body, heading } = textColours;

export const textStyles = {
  /** Text on paper. */
  body: { size: 26, colour: body },
  heading: { size: 28, colour: heading, bold: true },
  caption: { size: 22, colour: body },
  /** Numbers on paper. */
  sum: { size: 28, colour: heading, font: 'number' },
  /** On the title bar of a window. */
  title: { size: 42, colour: title, font: 'title', outline: [teal.deep, 9], twin: [teal.deep, 3] },
  /** On a plaque. */
  plaque: { size: 32, colour: title, font: 'title', outline: [teal.deep, 7] },
  /** The name of a page, on a picture. */
  page: { size: 36, colour: title, font: 'title', outline: [ink, 9] },
  /** On a ribbon. */
  festive: {
    size: 56,
    colour: '#FFF0A0',
    font: 'title',
    outline: ['#6A1626', 12],
    twin: ['#4A1020', 4],
  },
  /** On dark ground. */
  light: { size: 24, colour: onDark },
  tip: { size: 28, colour: onDark, bold: true },
  /** Names on pictures. */
  name: { size: 26, colour: onDark, bold: true, outline: [ink, 6] },
  /** Numbers on pictures. */
  number: { size: 27, colour: '#FFFFFF', font: 'number', outline: [ink, 7] },
  /** Text on tabs within a window, at rest and selected. */
  tab: { size: 26, colour: heading, bold: true },
  tabOn: { size: 28, colour: onTab, font: 'number', outline: [teal.deep, 5] },
  /** On tabs between pages and in the menu. */
  pageTab: { size: 24, colour: '#DDF6EE', font: 'title', outline: [teal.deep, 6] },
  pageTabOn: { size: 25, colour: onYellow, font: 'title', outline: ['#FFF3B8', 2] },
  menuOn: { size: 29, colour: onYellow, font: 'title', outline: ['#FFF3B8', 5] },
  /** Below an item on dark ground, in the colour of its quality. */
  itemName: { size: 22, colour: onDark, bold: true, outline: ['#0B2A3E', 5] },
  /** Text on signs and small grounds in the world. */
  sign: { size: 23, colour: title, font: 'number' },
  pill: { size: 22, colour: onDark, font: 'number' },
  pillNext: { size: 22, colour: onYellow, font: 'number' },
  /** Below a round entry. */
  entry: { size: 22, colour: onDark, bold: true, outline: [ink, 6] },
  round: { size: 22, colour: onDark, font: 'number', outline: [ink, 4] },
  /** The number of moves left. */
  steps: { size: 48, colour: coral.dark, font: 'number', outline: ['#FFF8E6', 5] },
  /** On a red dot. */
  dot: { size: 20, colour: '#FFFFFF', font: 'number', outline: [coral.deep, 5] },
  /** On bars, and on the dark ground of currencies. */
  bar: { size: 23, colour: '#FFFFFF', font: 'number', outline: [ink, 5] },
  amount: { size: 26, colour: onDark, font: 'number', outline: [ink, 4] },
  flag: { size: 22, colour: onDark, bold: true },
  power: { size: 29, colour: gold.light, font: 'number', outline: [ink, 5] },
  level: { size: 23, colour: '#FFFFFF', font: 'number', outline: [ink, 6] },
} satisfies Record<string, TextStyle>;
export type TextStyleName = keyof typeof textStyles;

const SIDES = { left: 0, center: 1, right: 2 } as const satisfies Record<string, HorizontalAlign>;
const CENTER: HorizontalAlign.CENTER = 1;
const SHRINK: Overflow.SHRINK = 2;
const WRAP: Overflow.WRAP = 3;

export interface LabelOptions extends NodeFields {
  /** A text, or the id of one in the text tables. */
  text?: string | number;
  style?: TextStyleName | TextStyle;
  /** Replaces the style's colour. */
  colour?: string;
  fontSize?: number;
  /** The side that stays in place when the text becomes longer. */
  align?: keyof typeof SIDES;
  /** Breaks the text into lines of this width. Without it the text is one line, which shrinks to fit a given `size`. */
  wrap?: number;
}

/** A text in one of the game's styles. */
export function label({
  text = '',
  style = 'body',
  colour,
  fontSize,
  align = 'center',
  wrap,
  ...place
}: LabelOptions = {}): Handle<Label> {
  const look: TextStyle = typeof style === 'string' ? textStyles[style] : style;
  const { outline, twin } = look;
  const anchor = [SIDES[align] / 2, wrap ? 1 : 0.5] as const;
  const size = wrap ? ([wrap, 0] as const) : place.size;
  const room = wrap ? { overflow: WRAP } : size && { overflow: SHRINK };
  const words = node({ anchor, ...place, ...(size && { size }) }).with('Label', {
    text: typeof text === 'string' ? text : '',
    fontSize: fontSize ?? look.size,
    color: color(colour ?? look.colour),
    ...(look.font && { font: font(`resources/font/${look.font}`) }),
    ...(look.bold && { bold: true }),
    ...(SIDES[align] !== CENTER && { horizontalAlign: SIDES[align] }),
    ...room,
  });
  if (typeof text === 'number') words.with('LabelEx', { languageID: text });
  if (outline) words.with('LabelOutline', { color: color(outline[0]), width: outline[1] });
  if (twin) words.with('LabelShadow', { color: color(twin[0]), offset: point(0, -twin[1]), blur: 0 });
  return words;
}

/** A title: a text, the id of a text, or a label that a component fills. */
export type Title = string | number | Handle<Label>;
export const titled = (title: Title, style: TextStyleName) =>
  typeof title === 'object' ? title : label({ text: title, style });
