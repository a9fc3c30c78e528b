import {
  atBottom,
  atTop,
  belowNotch,
  COMMON,
  entry,
  helpButton,
  image,
  label,
  notice,
  pages,
  plaque,
  screen,
  SCREENS,
  states,
  touchable,
} from '../../../kit';
import { textColours } from '../../../kit/colours';
import { clip, node } from '../../../prefab';
import { tickets } from './tickets';

/* The map of the abyss, one page for each chapter. The main menu covers the lowest 120 units. */

const ICONS = 'ui/icon/sys_icon';
const ART = 'ui/mlineAbyss/img';
const SCREEN = [720, 1280] as const;

// a page with the land of its chapter; pages only turn by code, and they are taller than the window, so that
// nothing is cut off

const land = node({ name: 'zy_ball_01', size: SCREEN }).with('Sprite');
const map = node({ name: 'img_main_bg' }, [land]);
const page = node({ name: 'page', size: SCREEN }, [
  map,
  node({ name: 'linesParent' }),
  node({ name: 'levelsParent' }),
]);
const listMap = pages(page);

const shade = atTop(image(`${SCREENS}/shade`, { name: 'shade' }));
const warning = image('resources/common/img3/cm_di_white', {
  name: 'warning',
  size: [720, 1800],
  tint: '#3A0A24',
  opacity: 0,
}).with('ClipPlayer', { clips: [clip('ui/mlineAbyss/turn_warning')] });

// the upper part: the chapter, the tickets, and buttons to other screens

const title = label({ text: 7131010, style: 'plaque' });
const chapter = plaque(title, { width: 300, at: [0, 0] });
const dialogArrow = image(`${ART}/triangle_up`, { name: 'arrow', at: [124, 0], angle: 180, scale: 0.7 });
const btnChapter = touchable({ name: 'chapter', at: [0, -163], size: [300, 64] }, chapter, dialogArrow);

const { plate, itemIcon, itemNum, countdown } = tickets([0, -222]);
const btnMLine = touchable(
  { name: 'mline', at: [-306, -250], size: [88, 56] },
  image(`${COMMON}/tab`, { size: [88, 56] }),
  label({ text: '征战', style: 'tab', fontSize: 24 }),
);
const btnAbyss = touchable(
  { name: 'abyss', at: [-216, -250], size: [88, 56] },
  image(`${COMMON}/tab_on`, { size: [88, 56] }),
  label({ text: '深渊', style: 'tabOn', fontSize: 24 }),
);
const btnProgress = entry(`${ICONS}/sys_30`, '进度', { name: 'progress', at: [306, -250] });
const headNode = node({ name: 'head', size: [720, 0] });
const top = belowNotch(
  node({ name: 'top', size: [720, 0] }, [
    btnChapter,
    plate,
    helpButton(3140005, { at: [190, -222] }),
    btnMLine,
    btnAbyss,
    btnProgress,
    headNode,
  ]),
);

const arrow = (name: 'previous' | 'next', x: number) =>
  touchable({ name, at: [x, 60] }, image(`${SCREENS}/round_${name}`));
const btnLeft = arrow('previous', -310);
const btnRight = arrow('next', 310);

// the lower part: the next pass with its difficulties, and the choice of a difficulty

const progNDbg = image(`${ART}/zy_hard_circle_1`, { name: 'difficulty', at: [-92, 0] });
const progNDlb = label({ name: 'pass', style: 'number', fontSize: 30, at: [0, 18] });
const progNDdesc = label({ name: 'words', style: 'light', fontSize: 22, at: [72, 18] });
const btnJump = touchable(
  { name: 'next', at: [210, 310], size: [270, 96] },
  notice([270, 96]),
  progNDbg,
  progNDdesc,
  progNDlb,
  label({ text: '各难度奖励', style: 'light', fontSize: 22, at: [36, -20] }),
);

const TAB = [168, 96] as const;

/** The button of a difficulty. Its states: locked, open, and selected. */
function difficulty(words: number, type: number) {
  const rest = image(`${COMMON}/tab`, { name: 'rest', size: TAB });
  const chosen = image(`${COMMON}/tab_on`, { name: 'chosen', size: TAB });
  const name = label({ text: words, style: 'tab', at: [0, 18] });
  const nameOn = label({ text: words, style: 'tabOn', at: [0, 18] });
  const progLb = label({ name: 'progLb', style: 'caption', fontSize: 22, at: [0, -20], size: [150, 28] });
  const lock = image(`${COMMON}/lock`, { name: 'lock', at: [62, 30], scale: 0.7 });
  const face = touchable(
    { name: `difficulty${type}`, at: [(type - 2.5) * 176, 0], size: TAB },
    rest,
    chosen,
    name,
    nameOn,
    progLb,
    lock,
  );
  face.with(
    'StateView',
    states(
      { of: rest, shown: [true, true, false] },
      { of: chosen, shown: [false, false, true] },
      { of: name, shown: [true, true, false] },
      { of: nameOn, shown: [false, false, true] },
      { of: progLb, colour: ['#746C74', textColours.body, textColours.onDark] },
      { of: lock, shown: [true, false, false] },
    ),
  );
  return face;
}
const diffParent = node({ name: 'difficulties', at: [0, 184], size: [720, 96] }, [
  difficulty(501006, 1),
  difficulty(501007, 2),
  difficulty(501008, 3),
  difficulty(501009, 4),
]);
const achieveNode = node({ name: 'achievement', at: [-210, 310] });
const bottom = atBottom(node({ name: 'bottom', size: [720, 0] }, [diffParent, btnJump, achieveNode]));

export default screen(listMap, shade, btnLeft, btnRight, top, bottom, warning.node).with('AbyssMainUI', {
  title,
  itemNum,
  itemIcon,
  countdown,
  listMap,
  dialogArrow,
  progNDbg,
  progNDdesc,
  progNDlb,
  btnMLine,
  btnAbyss,
  btnProgress,
  btnJump,
  btnChapter,
  btnLeft,
  btnRight,
  achieveNode,
  diffParent,
  headNode,
  warning,
});
