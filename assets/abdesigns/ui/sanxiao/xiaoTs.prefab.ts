import { AS_NEEDED, closeButton, image, label, LINE, panel, popup, SCREENS } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { color, node, prefab } from '../../../prefab';

const PAGE = [560, 400] as const;
/** The largest number of pages that any help has. */
const DOTS = 8;

const content = node({ name: 'content', anchor: [0, 0.5], size: PAGE });
content.with('Layout', { type: LINE });
const view = node({ name: 'view', anchor: [0, 0.5], at: [-PAGE[0] / 2, 0], size: PAGE }, [content]);
view.with('Mask');
const pages = node({ name: 'pages', size: PAGE, at: [0, 92] }, [view]);
pages.with('ScrollView', { content, horizontal: true, vertical: false });
const tipScrollView = pages.with('List', {
  tmpPrefab: prefab('ui/sanxiao/Loading_tips'),
  paged: true,
});

const dot = (i: number) => {
  const checkMark = image('ui/sanxiao/img/dot_on');
  return node({ name: `dot${i}`, size: [44, 44] }, [image('ui/sanxiao/img/dot'), checkMark]).with('Toggle', {
    checkMark: checkMark.node,
  });
};
const dots = node(
  { name: 'dots', at: [0, -136], size: [0, 44] },
  Array.from({ length: DOTS }, (_, i) => dot(i)),
);
dots.with('Layout', { type: LINE, spacingX: 4, resizeMode: AS_NEEDED });

const arrow = (name: string, x: number) =>
  image(`${SCREENS}/round_${name}`, { name, at: [x, -238] }).with('Button', { pressScale: PRESS_SCALE });
const [leftBtn, rightBtn] = [arrow('previous', -262), arrow('next', 262)];
const label1 = label({ text: ' ', style: 'title' });
const label2 = node({ name: 'words', at: [0, -238] }).with('RichText', {
  fontSize: 26,
  lineHeight: 38,
  maxWidth: 420,
  color: color(textColours.body),
});
const closeBtn = closeButton();

export default popup(
  panel({ title: label1, size: [660, 780], close: closeBtn }, [pages, dots, label2, leftBtn, rightBtn]),
).with('XiaoTsUI', {
  toggle1: dots.with('ToggleGroup'),
  label1,
  label2,
  leftBtn,
  rightBtn,
  tipScrollView,
  closeBtn: closeBtn.get('Button'),
});
