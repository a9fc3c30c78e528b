import type { Button, Label } from '../../../src/engine';
import type { Combox } from '../../../src/ui/controls/Combox';
import type { PulldownBox } from '../../../src/ui/controls/PulldownBox';
import { type Handle, node, prefab } from '../../prefab';
import { COMMON, image, type ImageOptions, SCREENS } from './image';
import { list, scroller } from './list';
import { label } from './text';

/*
 * Drop-down lists. The open list must cover its neighbours, so add it to its parent last.
 */

const [WIDTH, HEIGHT, ROW] = [280, 72, 64];
/** Free room around the rows. */
const EDGE = 12;
const ROWS = 'ui/common/dropRow';

interface DropOptions extends Pick<ImageOptions, 'at' | 'name'> {
  /** How many choices the open list shows at once. */
  rows?: number;
}

/** A choice in the list of `combo` or `pullDown`. */
export function dropRow(): Handle<Button> {
  const width = WIDTH - 2 * EDGE;
  const words = label({ name: 'Label', style: 'tab', size: [width - 24, 36] });
  const row = node({ size: [width, ROW] }, [image(`${COMMON}/tab`, { size: [width, ROW - 4] }), words]);
  const btn = row.with('Button');
  row.with('ListItem');
  row.with('ComboxItem', { label: words });
  row.with('PulldownBoxButton', { btn, btnText: words });
  return btn;
}

/** A drop-down list of texts. */
export function combo({ rows = 4, ...place }: DropOptions = {}): Handle<Combox> {
  const { btn, words } = head(place);
  const dropped = scroller(below(rows));
  const content = dropped.child('view/content');
  btn.add(dropped);
  return btn.with('Combox', {
    scrollView: dropped.node,
    label: words,
    item: prefab(ROWS),
    content,
    layout: content,
  });
}

/** A drop-down list of any entries: your component tells how to write an entry. */
export function pullDown({
  rows = 4,
  hidesChoice = false,
  ...place
}: DropOptions & { hidesChoice?: boolean } = {}): Handle<PulldownBox> {
  const { btn, words } = head(place);
  const dropped = list({ ...below(rows), row: ROWS, selects: true });
  btn.add(dropped);
  return btn.with('PulldownBox', {
    btnNode: btn.with('PulldownBoxButton', { btn, btnText: words }),
    btnList: { list: dropped, enableEasy: true, itemPrefab: prefab(ROWS) },
    isMoveSelf: hidesChoice,
  });
}

function head(place: DropOptions): { btn: Handle<Button>; words: Handle<Label> } {
  const words = label({ name: 'Label', style: 'heading', at: [-20, 0], size: [WIDTH - 96, 40] });
  const sign = image(`${SCREENS}/drop`, { at: [WIDTH / 2 - 36, 0] });
  const face = image(`${COMMON}/field`, { ...place, size: [WIDTH, HEIGHT] }).add(words, sign);
  return { btn: face.with('Button'), words };
}

function below(rows: number) {
  const [width, height] = [WIDTH - 2 * EDGE, rows * ROW];
  const ground = image(`${COMMON}/row`, { size: [WIDTH, height + 2 * EDGE] });
  const at = [0, -HEIGHT / 2 - 4 - EDGE - height / 2] as const;
  return { name: 'dropped', at, size: [width, height] as const, gap: 0, ground, hidden: true };
}
