import type { SelectMode } from '../../../../src/engine';
import { AS_NEEDED, atBottom, image, label, LINE, redDot, SCREENS, touchable } from '../../../kit';
import { node } from '../../../prefab';

/* The row of system buttons above the main menu. */

const ONE: SelectMode.SINGLE = 1;
const SCALE = 0.88;

const button = node({ name: 'button', size: [70, 70] });
button.with('SpriteLoader');
const dot = redDot({ at: [28, 28] });
dot.with('RedNodeComp');
button.add(label({ name: 'name', style: 'entry', fontSize: 25, at: [0, -43] }), dot);
button.with('Button');
button.with('ListItem');

const fromLeft = { anchor: [0, 0.5], size: [70, 124] } as const;
const content = node({ name: 'content', ...fromLeft });
content.with('Layout', {
  type: LINE,
  resizeMode: AS_NEEDED,
  spacingX: 20,
  paddingLeft: 12,
  paddingRight: 12,
  alignVertical: true,
});
const view = node({ name: 'view', ...fromLeft }, [content]);
view.with('Mask');
const strip = node({ name: 'zjmList', at: [-280, 0], scale: SCALE, ...fromLeft }, [view]);
strip.with('ScrollView', { content, horizontal: true, vertical: false });
const sysList = strip.with('List', { tmpNode: button.node, selectedMode: ONE });

const toggle = (name: string, arrow: string) =>
  touchable(
    { name, at: [-43, 4], scale: 1 / SCALE, size: [60, 60] },
    image(`${SCREENS}/${arrow}`, { scale: 0.56 }),
  );
const btnDown = toggle('btnDown', 'round_previous');
const btnUp = toggle('btnUp', 'round_next');
// while the row is folded, the dot of its button stands for those of all systems in it
const hiddenDot = redDot({ at: [20, 20] });
hiddenDot.with('RedNodeComp', { redName: 'mainCitySysList' });
btnUp.add(hiddenDot);
// the buttons are hidden together with a row that has no systems yet
strip.add(btnDown, btnUp);

const line = node({ size: [720, 124] }, [strip]);
export default atBottom(line, 134).with('MainSystemListUI', { btnUp, btnDown, sysList });
