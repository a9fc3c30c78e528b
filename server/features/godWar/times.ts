import type { Season } from '../../../content/calendar';
import { GodWarStageType } from '../../../src/base/Define';
import { DAY_S, HOUR_S, WEEK_S } from '../../../src/base/durations';
import { SETTLE_HOUR } from '../../../src/features/arenas/rules/classicArena';
import { mondayOf } from '../../gameDay';

/* The times of a god war. Its seats are taken on the evening before the first fights, then there is a round each day. */

/** Seconds from the beginning of a round until everybody hears how it has ended. */
const ROUND = 600;

interface Plan {
  season: Season;
  /** Rounds from the first fights to the final. */
  rounds: number;
  /** Hour of the day at which rounds begin. */
  hour: number;
  /** Days before the first fights on which players can get ready. */
  ready: number;
}

/** A war is known by the Monday of its first fights, in seconds. */
export class GodWarTimes {
  constructor(private readonly plan: Plan) {}

  /** The latest war for which players can already get ready at a moment, or could before. */
  seasonAt(at: number): number {
    const { season, ready } = this.plan;
    const { length } = this;
    const monday = mondayOf(at);
    const begun = monday - (Math.floor(monday / WEEK_S) % season.weeks) * WEEK_S;
    const first = begun + (season.fights[0] - 1) * DAY_S;
    return [first + length, first, first - length].find((one) => at >= one - ready * DAY_S)!;
  }

  /** Seconds from one war to the next. */
  get length(): number {
    return this.plan.season.weeks * WEEK_S;
  }

  /** When players can get ready for a war, in seconds. */
  readyAt(season: number): number {
    return season - this.plan.ready * DAY_S;
  }

  seatsAt(season: number): number {
    return season - (24 - SETTLE_HOUR) * HOUR_S;
  }

  /** Number of steps in a war: taking seats, then the beginning and the end of each round. */
  get steps(): number {
    return 1 + 2 * this.plan.rounds;
  }

  /** When a step is due; after the last one, when the next war comes. */
  stepAt(season: number, step: number): number {
    if (step === 0) return this.seatsAt(season);
    if (step >= this.steps) return this.readyAt(season + this.length);
    const round = Math.floor((step - 1) / 2);
    return season + round * DAY_S + this.plan.hour * HOUR_S + (step % 2 === 0 ? ROUND : 0);
  }

  /** The stage of a war after a number of steps. */
  stageAfter(steps: number): GodWarStageType {
    if (steps === 0) return GodWarStageType.Prepare;
    return steps < this.steps ? GodWarStageType.Fight : GodWarStageType.Dispaly;
  }
}

/** Whether a round is being fought: its beginning is done, its end is not. */
export const isDueling = (steps: number): boolean => steps > 0 && steps % 2 === 0;
