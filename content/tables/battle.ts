import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { DuelSettingRow, HeroPositionRow, Point } from '../../src/base/tables';
import { type Content, range } from '../content';

/*
 * Where fighters stand and how the fight is shown. The field's middle is 0, 0, attackers stand left of it;
 * defenders take the same spots mirrored.
 */

const GRADES = 5;
/** The line-up's three heroes, front to back. */
const FRONTS = [-100, -172, -244];
/** Files of seven, one behind the other: beginners come in crowds, masters alone. */
const FILES_OF_GRADE = [0, 0, 5, 3, 2, 1];
const FROM_THE_MIDDLE = [0, 1, -1, 2, -2, 3, -3];
const BETWEEN_FILES = 22;

const spots = (front: number, grade: number, apart: number): Point[] =>
  range(0, FILES_OF_GRADE[grade] - 1).flatMap((file) =>
    // every other file and grade stands in the gaps of the one before
    FROM_THE_MIDDLE.map((at): Point => [
      front - file * BETWEEN_FILES,
      Math.round((at + ((file + grade) % 2) / 2 - 0.25) * apart),
    ]),
  );

const positions = (apart: number): HeroPositionRow[] =>
  FRONTS.map((front, id) => ({ id, data: range(0, GRADES).map((grade) => spots(front, grade, apart)) }));

const MANY = 12;
const CROWD = 24;
const byGrade = (first: number, step: number) => range(0, GRADES - 1).map((at) => first + at * step);

/** Two units side by side at the front, the others behind in a queue. */
const QUEUE: Point[] = [
  [-150, -60],
  [-250, 60],
  [-310, -40],
  [-250, -150],
  [-310, 150],
  [-330, -200],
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

export default {
  MAP_INFOMATION: [{ id: 1, atkPos: QUEUE, defPos: mirrored }],
  MAP_HEROLESS: positions(52),
  MAP_HEROMORE: positions(44),
  MapHeroSx: positions(48),
  DuelOther: [
    {
      id: 1,
      dScaleChangeHeroNums: [1, MANY, CROWD],
      xScaleChangeHeroNums: [0, 5, 9],
      xiaoNodeScale: [1, 0.94, 0.88],
      xiaoCameraSpeed: 0.01,
      pveBgOffSets: [80, 60, 40],
      pveBgScale: [1, 1, 1],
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
      pveskelScale2: byGrade(0.5, 0.08),
      pveskelScale3: byGrade(0.46, 0.08),
      pveskelScale4: byGrade(0.44, 0.07),
      pveskelScale5: byGrade(0.42, 0.07),
      pveBattleSkelScale1: byGrade(0.56, 0.09),
      pveBattleSkelScale2: byGrade(0.5, 0.08),
      pveBattleSkelScale3: byGrade(0.44, 0.07),
      pveAssistSkelScale: 1.1,
      bossScale: byGrade(1.1, 0.1),
      pvpskelScale1: range(1, GRADES).map(() => [1, 1]),
      pvpDefHeroScale: QUEUE.map((_, at) => (at === 0 ? 1 : 0.8)),
      pvpHeroMoveTime: 0.2,
      pvpHeroMoveBackTime: 0.2,
    },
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
