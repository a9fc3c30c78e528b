import { DuelDesignFps, DuelTimeType, FRAMES_A_TICK } from '../defs/DuelEnums';
import type { Point, SkillEffectRow } from '../defs/rows';
import { type SkillData, SkillRawData } from '../defs/SkillRawData';

/** An event of a timeline that the engine plays; all others belong to the views. */
export interface CastEvent {
  type: DuelTimeType;
  /** The cast's tick, from 1, in which the event fires. */
  tick: number;
  /** Where a projectile starts, from the caster. */
  offset: Point;
}

const FRAME = 1 / DuelDesignFps;
const TICK = FRAME * FRAMES_A_TICK;

/** The data that all casts of a skill share, prepared once */
export class CastTimeline {
  private static readonly none = new CastTimeline();

  /** Field units that a projectile flies in a tick. */
  readonly speed: number;
  readonly multipleInjuries: number;
  /** In the order of the skill-effect row. */
  readonly events: CastEvent[];
  /** In the order in which they fire. */
  readonly eventsByTick: CastEvent[];
  readonly trajectoryNum: number;
  /** False for a skill without a timeline, and for one whose timeline never strikes. */
  readonly canHit: boolean;

  private constructor(data?: SkillData) {
    const events = readEvents(data?.guiSkillData);
    this.speed = data?.skillData.p ?? 0;
    this.multipleInjuries = data?.skillData.q ?? 0;
    this.trajectoryNum = events.filter(({ type }) => type === DuelTimeType.trajectoryEvent).length;
    this.canHit = events.some(({ type }) => type !== DuelTimeType.overEvent);
    // every cast needs an end, or the battle would wait for it forever
    if (events.length === 0) events.push({ type: DuelTimeType.overEvent, tick: 1, offset: [0, 0] });
    this.events = events;
    this.eventsByTick = events.toSorted((a, b) => a.tick - b.tick);
  }

  static of(skillId: number): CastTimeline {
    const data = SkillRawData.getSkillData(skillId);
    return data ? (data.timeline ??= new CastTimeline(data)) : CastTimeline.none;
  }
}

function readEvents(row: SkillEffectRow | undefined): CastEvent[] {
  const events: CastEvent[] = [];
  row?.time?.forEach((frame, i) => {
    const type = row.effectType[i];
    if (isEngineEvent(type)) events.push({ type, tick: tickOf(frame), offset: row.offset?.[i] ?? [0, 0] });
  });
  return events;
}

function isEngineEvent(type: DuelTimeType): boolean {
  return (
    type === DuelTimeType.trajectoryEvent ||
    type === DuelTimeType.hurtEvent ||
    type === DuelTimeType.overEvent
  );
}

/**
 * The tick in which an event fires. The clock is a sum of rounded steps, so some events fire a tick later than
 * expected.
 */
function tickOf(frame: number): number {
  let tick = 1;
  for (let clock = TICK; clock < FRAME * frame; clock += TICK) tick++;
  return tick;
}
