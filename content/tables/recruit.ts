import { HeroCountry, RecruitType } from '../../src/base/Define';
import { HOUR_S, WEEK_S } from '../../src/base/durations';
import type { RecruitRow } from '../../src/base/tables';
import { recruit } from '../../tools/economy/numbers';
import type { Content } from '../content';
import { diamonds, ticket, TICKET } from './items';

const NAMES = 7150000;
/** The maximum number of draws per day, for each pool and for all blessings together. */
const MOST_DRAWS = 500;
const MOST_BLESSINGS = 200;

const pool = (id: number, kind: number, more: Partial<RecruitRow> = {}): RecruitRow => ({
  id,
  name: NAMES + id,
  cost: ticket(kind, 1),
  ten_cost: ticket(kind, 10),
  free_cd: 0,
  free_time: 0,
  max_time: MOST_DRAWS,
  total_score: 0,
  vip_lv: 0,
  ...more,
});

/** The countries that have a blessing pool. */
const BLESSED = [HeroCountry.Orc, HeroCountry.Hum, HeroCountry.Alien];

export default {
  Recruit: [
    pool(RecruitType.RT_Normal, TICKET.normal, {
      cost2: diamonds(recruit.ticketPrice),
      free_cd: 4 * HOUR_S,
      free_time: recruit.freeADay,
    }),
    pool(RecruitType.RT_Legend, TICKET.legend, {
      cost2: diamonds(recruit.legendPrice),
      free_cd: WEEK_S,
      free_time: recruit.freeLegendsAWeek,
      total_score: 100,
    }),
    pool(RecruitType.RT_Heart, TICKET.heart),
  ],
  CountryRecruit: BLESSED.map((country) => ({
    id: country,
    cost: ticket(TICKET.blessing, 1),
    ten_cost: ticket(TICKET.blessing, 10),
    max_time: MOST_BLESSINGS,
    country,
    name: NAMES + 100 + country,
  })),
} satisfies Content;
