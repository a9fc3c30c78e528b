import type { SceneNode, Sprite } from '../../../src/engine';
import type { SelectedType } from '../../../src/launcher/widgets/RowOf';
import type { ListItem } from '../../../src/ui/controls/ListItem';
import { type AnyHandle, type Handle, node } from '../../prefab';
import { AS_NEEDED, LINE } from '../layout';
import { ROW_HEIGHT } from '../measures';
import { COMMON, image, type ImageOptions } from './image';
import { label, type TextStyleName } from './text';
import { PRESS_SCALE } from './touch';

const BY_FLAG: SelectedType.TOGGLE = 1;

type Place = readonly [x: number, y: number];

interface RowOptions extends Pick<ImageOptions, 'at' | 'name'> {
  width?: number;
  /** What stands on the left: an item or an avatar. */
  item?: AnyHandle;
  heading?: string | AnyHandle;
  /** What stands below the heading: a text or a bar. */
  line?: string | AnyHandle;
  /** What stands on the right: a button. */
  action?: AnyHandle;
  selected?: boolean;
  /** A picture right on the row's ground, below everything else. */
  mark?: AnyHandle;
}

/** A row of a list: an item, a heading with one line below it, and one button. */
export function row(options: RowOptions = {}): Handle<Sprite> {
  const { width = 608, item, heading, line, action, mark, selected = false, ...place } = options;
  const [left, right] = [-width / 2, width / 2];
  const ground = image(`${COMMON}/${selected ? 'row_on' : 'row'}`, { ...place, size: [width, ROW_HEIGHT] });
  const start = left + (item ? 142 : 32);
  if (mark) ground.add(mark);
  if (item) ground.add(put(item, [left + 66, 0], 0.96));
  if (heading) ground.add(text(heading, 'heading', [start, line ? 26 : 0]));
  if (line) ground.add(text(line, 'body', [start, -18]));
  if (action) ground.add(put(action, [right - 86, 0]));
  return ground;
}

/** A row for a `list` with `selects`: a tap selects it. */
export function choiceRow(options: RowOptions = {}): Handle<ListItem> {
  const { width = 608 } = options;
  const mark = image(`${COMMON}/row_on`, { name: 'selected', size: [width, ROW_HEIGHT], hidden: true });
  const ground = row({ ...options, mark });
  ground.with('Button', { pressScale: PRESS_SCALE });
  return ground.with('ListItem', { selectedMode: BY_FLAG, selectedFlag: mark.node });
}

const text = (words: string | AnyHandle, style: TextStyleName, [x, y]: Place) => {
  if (typeof words === 'string') return label({ text: words, style, align: 'left', at: [x, y] });
  const { size = [0, 0], anchor = [0.5, 0.5] } = words.source.fields;
  return put(words, [x + size[0] * anchor[0], y]);
};

/** Places a piece unless the caller has already placed it. */
function put(thing: AnyHandle, at: Place, scale = 1): AnyHandle {
  const { fields } = thing.source;
  fields.at ??= at;
  if (scale !== 1) fields.scale ??= scale;
  return thing;
}

interface SideBySideOptions extends Pick<ImageOptions, 'anchor' | 'at' | 'hidden' | 'name'> {
  gap?: number;
}

/** Pieces in one line, centred. Pieces that code hides leave no gap. */
export function sideBySide(
  { gap = 16, ...place }: SideBySideOptions,
  pieces: readonly AnyHandle[],
): Handle<SceneNode> {
  const line = node({ size: [0, 50], ...place }, pieces);
  line.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: gap, alignVertical: true });
  return line;
}
