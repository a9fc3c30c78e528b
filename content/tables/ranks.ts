import { RankTid } from '../../src/base/RankTid';
import { SysDefine } from '../../src/base/SysDefine';
import type { Asset } from '../../src/base/tables';
import { campaign } from '../../tools/economy/numbers';
import { type Content, range } from '../content';
import { diamonds } from './items';

/*
 * The rankings; that of the campaign counts won passes. Some have milestones: the first player who reaches one opens
 * its reward for everybody.
 */

const TEXTS = 7180000;
const { R1, R3, R5, R6, R7, R8, R9, R10, R11, R12, R13, R14, R15, R16, R17, R18, R19, R20 } = RankTid;
const { R21, R22, R23, R24, R25, R26, R27, R28, R29, R30, R31, R32, R33, R34, R35, R36, R37 } = RankTid;
const { R38, R39, R40, R41, R42, R43 } = RankTid;

/** The kinds of values that rankings count, with their texts. */
const VALUE = {
  power: 1,
  floors: 2,
  passes: 3,
  score: 4,
  harm: 5,
  draws: 6,
  stars: 7,
  crystals: 8,
  level: 9,
  time: 10,
};
type Value = keyof typeof VALUE;

const PAGE = 100;
const CAMPS = 2;
/** The rankings that the hall shows, in the order of their cards. */
export const HALL = [R3, R8, R9, R10, R1, R5, R20];
/**
 * For rankings with milestones: the values, the diamonds for the first one, and the additional diamonds for each
 * further one.
 */
const MILESTONES: Partial<Record<RankTid, [steps: number[], first: number, more: number]>> = {
  [R1]: [[20, 50, 80, 110, 140, 170, 200], 20, 5],
  [R3]: [range(1, campaign.chapters).map((chapter) => chapter * campaign.passes), 15, 5],
  [R5]: [[1300, 1600, 1900, 2200], 20, 5],
  [R8]: [[30_000, 60_000, 100_000, 160_000, 250_000], 15, 5],
  [R9]: [[30_000, 60_000, 100_000, 160_000, 250_000], 15, 5],
  [R10]: [[30_000, 60_000, 100_000, 160_000, 250_000], 15, 5],
  [R20]: [range(1, 6).map((difficulty) => difficulty * 10), 20, 5],
};

const ranking = (id: RankTid, value: Value, system = 0) => {
  const [progress, first = 0, more = 0] = MILESTONES[id] ?? [];
  return {
    id,
    name: TEXTS + id,
    rankDec: TEXTS + 100 + VALUE[value],
    rankDec2: TEXTS + 200 + VALUE[value],
    show: id === R25 || id === R35 ? CAMPS : PAGE,
    ...(system && { system }),
    ...([R8, R9, R10].includes(id) && { icon: 1 }),
    ...(progress && {
      progress,
      service_reward: progress.map((_, at): Asset => diamonds(first + at * more)),
      rewardDec: TEXTS + 300 + VALUE[value],
    }),
  };
};

export default {
  Rank: [
    ranking(R1, 'floors', SysDefine.S21),
    ranking(R3, 'passes'),
    ranking(R5, 'score', SysDefine.S25),
    ranking(R6, 'level', SysDefine.S4),
    ranking(R7, 'floors', SysDefine.S4),
    ranking(R8, 'power'),
    ranking(R9, 'power'),
    ranking(R10, 'power'),
    ranking(R11, 'harm', SysDefine.S4),
    ranking(R12, 'power'),
    ranking(R13, 'passes'),
    ...[R14, R15, R33, R34].map((id) => ranking(id, 'harm')),
    ...[R16, R17].map((id) => ranking(id, 'level')),
    ...[R18, R19, R26, R27, R31, R32].map((id) => ranking(id, 'draws')),
    ranking(R20, 'floors', SysDefine.S50),
    ...[R21, R22].map((id) => ranking(id, 'score', SysDefine.S26)),
    ...[R23, R24, R25, R35, R36, R37].map((id) => ranking(id, 'harm')),
    ranking(R28, 'score', SysDefine.S97),
    ranking(R29, 'time', SysDefine.S97),
    ranking(R30, 'score'),
    ...[R38, R39, R40, R41].map((id) => ranking(id, 'crystals')),
    ranking(R42, 'stars'),
    ranking(R43, 'score'),
  ],
} satisfies Content;
