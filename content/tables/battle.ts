import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { DialogueRow, DuelSettingRow, HeroPositionRow, Point } from '../../src/base/tables';
import { type Content, range } from '../content';

/*
 * Where fighters stand and how the fight is shown. The field's middle is 0, 0, attackers stand left of it;
 * defenders take the same spots mirrored.
 */

const GRADES = 5;
/** The line-up's three heroes, front to back. */
const FRONTS = [-96, -168, -240];
/** The ground of each, from its front backwards and from its middle up and down: above it is the top view, below the board. */
const DEPTH = 84;
const MIDDLE = -82;
const HALF_HEIGHT = 80;
/** Beginners come in crowds, masters alone. */
const SPOTS_OF_GRADE = [0, 0, 35, 18, 9, 5];

const between0and1 = (value: number) => value - Math.floor(value);

/** However many stand there, they are spread evenly: each next one takes the largest gap. */
const spot = (front: number, at: number): Point => [
  Math.round(front - DEPTH * between0and1(0.08 + at * 0.7549)),
  Math.round(MIDDLE + HALF_HEIGHT * (2 * between0and1(0.5 + at * 0.5698) - 1)),
];

/** The best grades take the first places, so that nobody stands on another's feet. */
const spots = (front: number, grade: number): Point[] => {
  const better = SPOTS_OF_GRADE.slice(grade + 1).reduce((sum, count) => sum + count, 0);
  return range(0, SPOTS_OF_GRADE[grade] - 1).map((at) => spot(front, better + at));
};

const positions: HeroPositionRow[] = FRONTS.map((front, id) => ({
  id,
  data: range(0, GRADES).map((grade) => spots(front, grade)),
}));

/** Numbers of units from which on all of them are smaller. */
const SIZES_FROM = [1, 9, 18, 36];
const byGrade = (first: number, step: number) => range(0, GRADES - 1).map((at) => first + at * step);

/** PvP: the fighter at the front, the others in rows behind him. */
const QUEUE: Point[] = [
  [-135, -50],
  [-250, 20],
  [-318, 20],
  [-195, 150],
  [-258, 150],
  [-321, 150],
  [-230, 270],
  [-300, 270],
];
const mirrored = QUEUE.map(([x, y]): Point => [-x, y]);

const setting = (battle: BattleStyle, speedup_on = 1, skip_pass = 0): DuelSettingRow => ({
  battle,
  skip_pass,
  llt_floor: 0,
  skip_vip: 1,
  speedup_on,
  speedup_pass: [0, 103, 205, 305, 405],
  speedup_vip: [0, 0, 1, 2, 3],
});

/** When fighters talk. */
enum Moment {
  start = 1,
  fewLeft = 2,
}
enum Speaker {
  own = 1,
  enemy = 2,
}
const TALKS = 7_162_000;
const TALKING = [BattleStyle.defalut, BattleStyle.abyss, BattleStyle.arenaMerge, BattleStyle.braveTower];

/** The first one's words, then the other side's answer. */
const talk = (id: number, target: Moment, vsAB: Speaker, targetNum = 0): DialogueRow => ({
  ...{ id, systemId: TALKING, chapterId: 0, target, vsAB, targetNum },
  dialogueA: [[TALKS + 10 * id + 1], [1, TALKS + 10 * id + 2]],
});

export default {
  MAP_INFOMATION: [{ id: 1, atkPos: QUEUE, defPos: mirrored }],
  MAP_HEROLESS: positions,
  MAP_HEROMORE: positions,
  MapHeroSx: positions,
  DuelOther: [
    {
      id: 1,
      dScaleChangeHeroNums: SIZES_FROM,
      xScaleChangeHeroNums: [0, 5, 9],
      xiaoNodeScale: [1, 0.94, 0.88],
      xiaoCameraSpeed: 0.01,
      pveBgOffSets: [80, 60, 40, 40],
      pveBgScale: SIZES_FROM.map(() => 1),
      pveStopCom: [],
      pveSpeedUp: [1, 1.25, 2, 2.5],
      pvpSpeedUp: [1, 1.25, 2, 2.5, 5],
      pveAssistStartPos: [
        [-420, 0],
        [-420, 90],
        [-420, -90],
      ],
      pveAssistOverPos: [
        [-200, 0],
        [-200, 90],
        [-200, -90],
      ],
      pveAssistMoveTime: 1,
      pveQuickBgSpeed: 2,
      pveQuickBgCom: [],
      pveQuickDefOffset: [0, 0],
      pveQuickAtkOffset: [-200, 0],
      pveQuickAtkRun: [900, 0],
      pveQuickDefRun: [-900, 0],
      pveAtkBackRunTime: 0.3,
      pveRunTime: 0.8,
      pveAwaitBackRunTime: 0.4,
      pveAwaitYanWuTime: 0.9,
      pveskelScale1: byGrade(0.5, 0.08),
      pveskelScale2: byGrade(0.4, 0.08),
      pveskelScale3: byGrade(0.36, 0.07),
      pveskelScale4: byGrade(0.32, 0.07),
      pveskelScale5: byGrade(0.36, 0.07),
      pveBattleSkelScale1: byGrade(0.56, 0.09),
      pveBattleSkelScale2: byGrade(0.5, 0.08),
      pveBattleSkelScale3: byGrade(0.4, 0.07),
      pveBattleSkelScale4: byGrade(0.3, 0.07),
      pveAssistSkelScale: 1.1,
      bossScale: byGrade(1.1, 0.1),
      pvpskelScale1: range(1, GRADES).map(() => [1, 1]),
      pvpDefHeroScale: QUEUE.map((_, at) => (at === 0 ? 1 : 0.56)),
      pvpHeroMoveTime: 0.2,
      pvpHeroMoveBackTime: 0.2,
    },
  ],
  dialogue: [
    talk(1, Moment.start, Speaker.own),
    talk(2, Moment.start, Speaker.own),
    talk(3, Moment.start, Speaker.enemy),
    talk(4, Moment.start, Speaker.enemy),
    // A boss is alone from the start: these words fit him too.
    talk(5, Moment.fewLeft, Speaker.own, 2),
    talk(6, Moment.fewLeft, Speaker.enemy, 1),
  ],
  DuelSetting: [
    setting(BattleStyle.defalut, 1, 201),
    setting(BattleStyle.dailyCopy),
    setting(BattleStyle.pvpPagoda),
    setting(BattleStyle.maze),
    setting(BattleStyle.camp),
    setting(BattleStyle.war),
    setting(BattleStyle.arena),
    setting(BattleStyle.topArena),
    setting(BattleStyle.abyss, 1, 401),
    setting(BattleStyle.armyBoss),
    setting(BattleStyle.beastIsland),
    setting(BattleStyle.godWar),
    setting(BattleStyle.witBattle, 1, -1),
    setting(BattleStyle.ruinExplorers),
    setting(BattleStyle.godWarCross),
    setting(BattleStyle.arenaMerge),
    setting(BattleStyle.hege),
    setting(BattleStyle.braveTower),
  ],
} satisfies Content;
