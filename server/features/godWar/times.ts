import type { Season } from '../../../content/calendar';
import { GodWarStageType } from '../../../src/base/Define';
import { SETTLE_HOUR } from '../../../src/features/arenas/rules/classicArena';
import { DAY, mondayOf } from '../../gameDay';

/*
 * When what happens in a god war. Its seats are taken on the evening before the first fights, then there is a round each day.
 */

const HOUR = 3600;
const WEEK = 7 * DAY;
/** So long a round is fought before everybody hears how it has ended. */
const ROUND = 600;

interface Plan {
  season: Season;
  /** Rounds from the first fights to the final. */
  rounds: number;
  /** Of the day, when a round begins. */
  hour: number;
  /** Days before the first fights on which one gets ready. */
  ready: number;
}

/** A war is known by the Monday of its first fights, in seconds. */
export class GodWarTimes {
  constructor(private readonly plan: Plan) {}

  /** The last one for which one gets ready, or has, at a moment. */
  seasonAt(at: number): number {
    const { season, ready } = this.plan;
    const { length } = this;
    const monday = mondayOf(at);
    const begun = monday - (Math.floor(monday / WEEK) % season.weeks) * WEEK;
    const first = begun + (season.fights[0] - 1) * DAY;
    return [first + length, first, first - length].find((one) => at >= one - ready * DAY)!;
  }

  /** From one to the next. */
  get length(): number {
    return this.plan.season.weeks * WEEK;
  }

  /** When one can get ready for a war. */
  readyAt(season: number): number {
    return season - this.plan.ready * DAY;
  }

  seatsAt(season: number): number {
    return season - (24 - SETTLE_HOUR) * HOUR;
  }

  /** Taking seats, then the beginning and the end of each round. */
  get steps(): number {
    return 1 + 2 * this.plan.rounds;
  }

  /** When a step is due; after the last one, when the next war comes. */
  stepAt(season: number, step: number): number {
    if (step === 0) return this.seatsAt(season);
    if (step >= this.steps) return this.readyAt(season + this.length);
    const round = Math.floor((step - 1) / 2);
    return season + round * DAY + this.plan.hour * HOUR + (step % 2 === 0 ? ROUND : 0);
  }

  /** Where a war stands of which so many steps are done. */
  stageAfter(steps: number): GodWarStageType {
    if (steps === 0) return GodWarStageType.Prepare;
    return steps < this.steps ? GodWarStageType.Fight : GodWarStageType.Dispaly;
  }
}

/** A round is being fought: its beginning is done, its end is not. */
export const isDueling = (steps: number): boolean => steps > 0 && steps % 2 === 0;
