import type { DuelPetEntry } from '../defs/DuelReport';
import type { DuelHeroData } from '../unit/DuelHeroData';

/** The report's property arrays by unit key. */
export type BaseProperties = Record<string, number[]>;

export type PetData = DuelPetEntry;

/** A side's pets by their keys; they take their turns in key order. */
export type PetMap = Record<string, PetData>;

/** A triggered cast that waits for its turn (PvP). */
export interface EventEntry {
  heroObj: DuelHeroData;
  targetObj: DuelHeroData;
  skillId: number;
  petData?: PetData;
}

/** A repeated hit. Ticks count from the start of the battle; `interval` is the number of ticks between two hits. */
export type KeepHit = [
  caster: DuelHeroData,
  target: DuelHeroData,
  lastTick: number,
  hitsLeft: number,
  interval: number,
  skillId: number,
];

export type DoneCallback = () => void;

/** Runs an action after a delay in milliseconds of the view's clock. */
export type Schedule = (milliseconds: number, action: () => void) => void;

/** Receives a random draw: its number from 1, the rule that made it, and the value. */
export type TraceRecorder = (draw: number, place: string, value: number) => void;
