import { SysCId, SysId } from '../../../../src/base/SysDefine';
import {
  atBottom,
  countDown,
  image,
  label,
  notice,
  opens,
  redDot,
  screen,
  sign,
  touchable,
} from '../../../kit';
import { GATE_RING, gateSpots } from '../../../kit/scenery';
import { clip, node } from '../../../prefab';

/* The land around the town, with seven gates to game modes. The main menu covers the lowest 120 units. */

const ART = 'ui/tysys/sys_zy';

function gate(picture: keyof typeof gateSpots, text: string, red: number) {
  const [x, y, scale] = gateSpots[picture];
  const light = image(`${ART}/gate_light`, { name: 'chuansongmen_tx', at: [0, GATE_RING] });
  light.with('ClipPlayer', { clips: [clip('ui/maincity/portalTurn')], autoPlay: true });
  const plate = sign(text, { name: 'sign', at: [0, -88], closed: true });
  const portal = image(`${ART}/gate_${picture}`, { name: 'portal' }).add(light, plate);
  const dot = redDot({ at: [62, -62] });
  dot.with('RedNodeComp', { redName: `system${red}` });
  const at = [x - 360, 640 - y] as const;
  const piece = touchable({ name: `gate_${picture}`, at, size: [170, 190], scale }, portal, dot);
  return { piece, portal };
}

const daily = gate('daily', '日常副本', 20);
const tower = gate('tower', '试炼塔', 21);
const maze = gate('maze', '迷宫', 22);
const camp = gate('camp', '营地', 23);
const war = gate('war', '城池争夺', 24);
const island = gate('island', '神兽岛', 50);
const arena = gate('arena', '竞技场', SysCId.ArenaEntry);
const gates = [arena, tower, maze, daily, island, camp, war];

const v_lbl_countdownLb = countDown({ style: 'number', fontSize: 24, at: [72, 0] });
// above the tower's roof and, on every screen, below the icons of activities
const v_doubleActNode = node({ name: 'doubleGold', at: [-214, 310], size: [280, 52], hidden: true }, [
  notice([280, 52]),
  label({ text: '工坊金币翻倍', style: 'light', fontSize: 22, at: [-58, 0] }),
  v_lbl_countdownLb,
]);
const achieveNode = node({ name: 'achievement', at: [236, 0], size: [0, 92] });
const btnEgg = touchable(
  { name: 'eggs', at: [14, -20], size: [88, 100] },
  image('ui/icon/egg_icon/zd_egg_5', { at: [0, 2], size: [56, 56] }),
  label({ text: '砸蛋', style: 'entry', fontSize: 24, at: [0, -36] }),
);
const UINode = node({ name: 'ui', size: [720, 1280] });
UINode.with('Widget', { isAlignTop: true, isAlignBottom: true });
UINode.with('SafeTopCamp');

const root = screen(
  image('ui/bigBG/outskirts'),
  ...gates.map(({ piece }) => piece),
  UINode,
  v_doubleActNode,
  btnEgg,
  atBottom(achieveNode, 134),
);
root.with('ClickOptComp', {
  optItems: [
    opens(daily.piece, SysId.S20),
    opens(tower.piece, SysId.S21),
    opens(maze.piece, SysId.S22),
    opens(camp.piece, SysId.S23),
    opens(war.piece, SysId.S24),
    opens(island.piece, SysId.S50),
    opens(arena.piece, SysCId.ArenaEntry, { condition: '_openAreanCondition' }),
  ],
});

export default root.with('OutCityUI', {
  btnEgg: btnEgg.node,
  UINode,
  uImgDailyCopy: daily.portal,
  uImgTowerCopy: tower.portal,
  uImgMazeCopy: maze.portal,
  uImgWaSongCopy: camp.portal,
  uImgWarGame: war.portal,
  uImgBeastIsland: island.portal,
  uImgArena: arena.portal,
  achieveNode,
  v_doubleActNode,
  v_lbl_countdownLb,
});
