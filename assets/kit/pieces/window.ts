import type { SceneNode, Sprite } from '../../../src/engine';
import type { HelpDescId } from '../../../src/base/HelpIdDefine';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { night } from '../colours';
import { AS_NEEDED, LINE } from '../layout';
import { SCREEN } from '../measures';
import { closeButton, helpButton } from './button';
import { COMMON, image, type ImageOptions } from './image';
import { sideBySide } from './rows';
import { label, type Title, titled } from './text';

type Content = readonly AnyHandle[];
type Place = Pick<ImageOptions, 'at' | 'name'>;

/**
 * The root of a screen's prefab: 720 wide (wider windows have borders) and as high as the game's screen. If it has
 * one child, such as a window, that child is animated when the screen opens and closes.
 */
export function screen(...content: Content): Handle<SceneNode> {
  const root = node({ size: SCREEN }, content);
  root.with('Widget', { isAlignTop: true, isAlignBottom: true });
  return root;
}

/** Larger than any browser window. */
const EVERYWHERE = [4000, 2400] as const;

/**
 * Dims everything behind a window and blocks touches. It is the first child of a `screen` that appears before the
 * game runs; later screens are dimmed by their settings.
 */
export function veil(): Handle<Sprite> {
  const shade = image('resources/common/img3/cm_di_white', {
    name: 'veil',
    size: EVERYWHERE,
    tint: `${night.veil}A6`,
  });
  shade.with('InputBlocker');
  shade.with('Veil');
  return shade;
}

/**
 * Dark areas on both sides of a picture, for wide browser windows: the first child of a `screen` with such a
 * picture.
 */
export const sides = () =>
  image('resources/common/img3/cm_di_white', { name: 'sides', size: EVERYWHERE, tint: night.ground });

interface WindowOptions extends Place {
  /** A text, or a label that a component fills. */
  title?: Title;
  size?: readonly [width: number, height: number];
  /** A close button that a component names, true for a plain one, or false for none. */
  close?: boolean | AnyHandle;
  /** The id of a help text, opened opposite the close button. */
  help?: HelpDescId;
  /** The window becomes higher on taller screens: place its content by `atTop`, `between` and `atBottom`. */
  grows?: boolean;
}

/**
 * A window: teal title bar, sheet of paper, close button. Its content is placed from its middle; the sheet reaches
 * from 94 below the upper edge to 22 above the lower one. The node is named "ui": a tap outside of it closes the
 * screen.
 */
export function panel(
  { title = '', size = [672, 960], close = true, help, grows = false, ...place }: WindowOptions,
  content: Content = [],
): Handle<Sprite> {
  const [right, top] = [size[0] / 2, size[1] / 2];
  const window = image(`${COMMON}/panel`, { name: 'ui', ...place, size });
  const clouds = image(`${COMMON}/paper_clouds`, { name: 'clouds', size: [size[0] - 46, 130] });
  clouds.with('Widget', { isAlignBottom: true, bottom: 24, target: window.node });
  window.add(clouds, holdAtTop(titleBar(title, [0, top - 50]), window), ...content);
  const room = SCREEN[1] / 2 - top;
  if (grows) window.with('Widget', { isAlignTop: true, top: room, isAlignBottom: true, bottom: room });
  if (help !== undefined) window.add(holdAtTop(helpButton(help, { at: [42 - right, top - 44] }), window));
  if (close === false) return window;
  const closer = close === true ? closeButton() : close;
  closer.source.fields.at ??= [right - 42, top - 44];
  return window.add(holdAtTop(closer, window));
}

/**
 * Keeps the piece's distance from the upper edge when the window becomes higher. Layouts of the window ignore the
 * piece.
 */
function holdAtTop(piece: AnyHandle, window: Handle<Sprite>): AnyHandle {
  const { at = [0, 0], size = [0, 0] } = piece.source.fields;
  const top = window.source.fields.size![1] / 2 - at[1] - size[1] / 2;
  piece.with('Widget', { isAlignTop: true, top, target: window.node });
  return piece;
}

/** A title between two ornaments, which move apart for longer titles. */
const titleBar = (title: Title, at: readonly [number, number]): Handle<SceneNode> =>
  sideBySide({ at, gap: 22 }, [
    image(`${COMMON}/scroll_left`),
    titled(title, 'title'),
    image(`${COMMON}/scroll_right`),
  ]);

/** A small window of paper with its title on a plaque across the upper edge. */
export function dialog(
  { title = '', size = [560, 380], close = false, help, ...place }: WindowOptions,
  content: Content = [],
): Handle<Sprite> {
  const [right, top] = [size[0] / 2, size[1] / 2];
  const sign = plaque(title, { at: [0, top - 6] });
  const window = image(`${COMMON}/dialog`, { name: 'ui', ...place, size });
  window.add(...content, holdAtTop(sign, window));
  if (help !== undefined) window.add(holdAtTop(helpButton(help, { at: [12 - right, top - 12] }), window));
  if (close === false) return window;
  const closer = close === true ? closeButton() : close;
  closer.source.fields.at ??= [right - 12, top - 12];
  return window.add(holdAtTop(closer, window));
}

/** Free space between a plaque's text and its sides. */
const PLAQUE_EDGE = 56;

interface PlaqueOptions extends Place {
  /** The width; without one, the plaque grows with its text. */
  width?: number;
  /** The lower plaque above a fight. */
  small?: boolean;
}

/** The sign that names a dialog, a chapter or a pass of the campaign. */
export function plaque(title: Title, { width, small = false, ...place }: PlaqueOptions = {}) {
  const size = [width ?? 200, small ? 54 : 64] as const;
  const sign = image(`${COMMON}/${small ? 'plaque_small' : 'plaque'}`, { ...place, size }).add(
    titled(title, 'plaque'),
  );
  if (width === undefined)
    sign.with('Layout', {
      type: LINE,
      resizeMode: AS_NEEDED,
      paddingLeft: PLAQUE_EDGE,
      paddingRight: PLAQUE_EDGE,
      alignVertical: true,
    });
  return sign;
}

/** A short message on dark ground that is transparent at both ends. */
export const tip = (text: string, { width = 400, ...place }: Place & { width?: number } = {}) =>
  image(`${COMMON}/tip`, { ...place, size: [width, 76] }).add(
    label({ name: 'label_desc', text, style: 'tip' }),
  );
