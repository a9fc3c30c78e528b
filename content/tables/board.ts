import {
  GridRoundTyep,
  WeaponConditionType,
  WeaponContentType,
  WeaponEffectPos,
  XSKillTYPE,
} from '../../src/match3/board/XDefine';
import { ASSET } from '../../src/base/ASSET';
import type { BoardMapRow, MLineitemOrganRow, MLineOrganRow } from '../../src/base/tables';
import type { Content } from '../content';
import { BUFF } from './buff';

/*
 * The match-three board: its layouts, the plants and gadgets on it, the weapons that a player carries there and
 * the marks of boss boards.
 */

const CELLS: Record<string, number> = { '.': 0, '#': -2, L: -1, '1': 1, '2': 2, '3': 3 };

/** Layouts as they look: `.` a cell, `#` none, a digit a stone with so many hits, `L` a lock. Always square. */
const layouts = {
  plain: ['.......', '.......', '.......', '.......', '.......', '.......', '.......'],
  corners: ['#.....#', '.......', '.......', '.......', '.......', '.......', '#.....#'],
  pebbles: ['.......', '.......', '..1.1..', '.......', '..1.1..', '.......', '.......'],
  wall: ['.......', '.......', '.......', '1111111', '.......', '.......', '.......'],
  locks: ['.......', '.L...L.', '.......', '...L...', '.......', '.L...L.', '.......'],
  pillars: ['.......', '.1...1.', '.2...2.', '.......', '.2...2.', '.1...1.', '.......'],
  diamond: ['##...##', '#.....#', '.......', '.......', '.......', '#.....#', '##...##'],
  bridge: ['.......', '.......', '.......', '##...##', '.......', '.......', '.......'],
  vault: ['.......', '..222..', '..2L2..', '..222..', '.......', '.......', '.......'],
  ruins: ['#.....#', '..1.1..', '.1...1.', '...2...', '.1...1.', '..1.1..', '#.....#'],
  cage: ['.......', '.LLLLL.', '.L...L.', '.L...L.', '.L...L.', '.LLLLL.', '.......'],
  fortress: ['2.....2', '.1...1.', '..L.L..', '.......', '..L.L..', '.1...1.', '2.....2'],
};

export type Layout = keyof typeof layouts;
const layoutOrder = Object.keys(layouts) as Layout[];

export const layoutId = (name: Layout) => layoutOrder.indexOf(name) + 1;
export const SIDE = 7;

/** Boards are stored by columns. */
const layoutRow = (name: Layout): BoardMapRow => ({
  id: layoutId(name),
  map: [...layouts[name][0]].map((_, x) => layouts[name].map((line) => CELLS[line[x]])),
});

/** A cell as levels count it, from 1; `x` and `y` from 0, y downwards. */
export const cell = (x: number, y: number) => x * SIDE + y + 1;

/** What stands on a board besides heroes: its number says what it does. */
export const ORGAN = {
  gnawer: 101, // eats a neighbour
  bomb: 102, // takes all neighbours with it
  frog: 103, // changes places
  inkfish: 104, // darkens a neighbour
  maw: 105, // throws a neighbour into the fight, weakened
  catapult: 106, // throws a neighbour into the fight
  drum: 201, // neighbours gain levels
  lantern: 202, // neighbours rise a grade
  bell: 212, // neighbours gain both
  banner: 213, // a row rises, paid with combo
  censer: 216, // everybody gains levels, paid with combo
  mirror: 218, // sends copies of its neighbours, paid with combo
  horn: 219, // sends all beginners, paid with combo
  pickaxe: 303, // breaks stones
  hurricane: 413, // mixes the board
  gossip: 415, // turns a neighbour into somebody else
  snail: 416, // neighbours fall a grade
};

type Organ = keyof typeof ORGAN;
const organNames = Object.keys(ORGAN) as Organ[];

/** What each organ is given: which grade chases it away, or how much it does and costs. */
const NEEDS: Record<Organ, number[]> = {
  gnawer: [3],
  bomb: [3],
  frog: [2],
  inkfish: [3],
  maw: [3],
  catapult: [3],
  drum: [2, 0],
  lantern: [0, 1],
  bell: [1, 1],
  banner: [1, 2, 12],
  censer: [1, 12],
  mirror: [20],
  horn: [40],
  pickaxe: [2, 1],
  hurricane: [4],
  gossip: [3],
  snail: [3],
};

/** Helpers act before pests: a hero that has risen may still be eaten. */
const HELPS_FIRST = 200;
const ORGAN_TEXTS = 7110000;

const isPest = (id: number) => id < 200 || id > 400;

const organRow = (name: Organ): MLineOrganRow => {
  const id = ORGAN[name];
  const pest = isPest(id);
  const text = ORGAN_TEXTS + id * 10;
  return {
    ID: id,
    jf: pest ? 0 : HELPS_FIRST,
    waitNUM: pest ? 1 : 0,
    parameter: NEEDS[name],
    Name: text,
    describe1: text + 1,
    describe2: text + 2,
    describe3: text + 3,
  };
};

/** What the game explains besides organs: a lock and a stone. */
export const CELL_KINDS = [99, 100];
const cellKindRow = (id: number): MLineOrganRow => {
  const text = ORGAN_TEXTS + id * 10;
  const words = { Name: text, describe1: text + 1, describe2: text + 2, describe3: text + 3 };
  return { ID: id, jf: 0, waitNUM: 0, parameter: [], ...words };
};

const { specifyHeroQuality, specifyQualityType, specifyStone, specifyEvilTool } = WeaponConditionType;
const { upQualityNum, chanelUpHero, outHeroToDuel, updateLv, clearHero, confusionHero } = WeaponContentType;
const { none, nineGrid, all } = GridRoundTyep;
const { targatGrid, selectGrid } = WeaponEffectPos;
const ANY = -1;

type Carried = Pick<
  MLineitemOrganRow,
  'quality' | 'GridRoundTyep' | 'WeaponConditionType' | 'WeaponContentType'
>;

const carried: Carried[] = [
  // raises one hero a grade
  {
    quality: 3,
    GridRoundTyep: none,
    WeaponConditionType: [specifyQualityType, ANY, 1],
    WeaponContentType: [[upQualityNum, 1]],
  },
  // sends up to six beginners into the fight
  {
    quality: 4,
    GridRoundTyep: all,
    WeaponConditionType: [specifyQualityType, 1, 6],
    WeaponContentType: [[outHeroToDuel, 0]],
  },
  // breaks stones around a cell
  {
    quality: 2,
    GridRoundTyep: nineGrid,
    WeaponConditionType: [specifyStone, 9, 0],
    WeaponContentType: [[updateLv, 1]],
  },
  // drives a pest away
  {
    quality: 3,
    GridRoundTyep: none,
    WeaponConditionType: [specifyEvilTool, 0, 0],
    WeaponContentType: [[clearHero, 0]],
  },
  // turns three equal heroes into those of the first place
  {
    quality: 4,
    GridRoundTyep: all,
    WeaponConditionType: [specifyHeroQuality, ANY, 3],
    WeaponContentType: [[chanelUpHero, 1]],
  },
  // mixes the board
  {
    quality: 2,
    GridRoundTyep: all,
    WeaponConditionType: [specifyQualityType, ANY, 99],
    WeaponContentType: [[confusionHero, 0]],
  },
];

/** What players carry onto the board. */
export const carriedIds = carried.map((_, at) => at + 1);

const CARRIED_TEXTS = 74500;

const carriedRow = (weapon: Carried, at: number): MLineitemOrganRow => {
  const id = at + 1;
  return {
    ...weapon,
    item_id: ASSET.xWeapon,
    sub_id: id,
    visable: 1,
    sort: id,
    image: `xweapon_${id}`,
    item_name: CARRIED_TEXTS + id * 10,
    item_des: CARRIED_TEXTS + id * 10 + 1,
    info_battle: CARRIED_TEXTS + id * 10 + 2,
    effect: 0,
    use: 0,
    cost: 0,
    parm: [],
    levelRequest: 0,
    useType: 0,
    reward: [],
    get: [],
    behave_id: id,
  };
};

const MARK_TEXTS = 7102000;
const mark = (id: number, type: XSKillTYPE, parameter: number[], buffer: number[]) => ({
  id,
  type,
  parameter,
  buffer,
  name: MARK_TEXTS + id * 10,
  des: MARK_TEXTS + id * 10 + 1,
  icon: `mark_${id}`,
  display: id,
});

export default {
  map: layoutOrder.map(layoutRow),
  MLineOrgan: [...organNames.map(organRow), ...CELL_KINDS.map(cellKindRow)],
  TOOL_SKELETON: organNames.map((name) => ({
    picId: ORGAN[name],
    sxSkeletonName: `${ORGAN[name]}`,
    unitScale: [100],
    width: 96,
    height: 96,
    effect: [isPest(ORGAN[name]) ? 'organ_pest' : 'organ_help'],
    effect_pos: 0,
  })),
  MLineitemOrgan: carried.map(carriedRow),
  MLineitemOrganBehave: carried.map((_, at) => ({
    skill_id: at + 1,
    display: [
      [`xweapon_${at + 1}`, selectGrid],
      [`xweapon_hit_${at + 1}`, targatGrid],
    ],
  })),
  stunt: [
    mark(1, XSKillTYPE.one, [0], [BUFF.strong]), // climbs its column; at the top the enemy grows stronger
    mark(2, XSKillTYPE.two, [3, 2, 1], []), // bursts, and comes back
    mark(3, XSKillTYPE.three, [3], [BUFF.strong]), // to be cleared for a reward
    // the brave tower's own, which no boss puts on
    { ...mark(6, XSKillTYPE.none, [], []), icon: 'zdqx_buff_01', display: 0 },
  ],
} satisfies Content;
