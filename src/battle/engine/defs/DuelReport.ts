import type { BattleStyle } from './DuelEnums';
import type { Point } from './rows';

/** A unit that takes the field. `key` leads into `heroProperty` and `heroData`. */
export type DuelUnitEntry = [heroId: number, pos: Point, level: number, key: number];
/** A unit that joins the attackers later; its index in the list determines its position. */
export type DuelAssistEntry = [heroId: number, unread: unknown, level: number, key: number];

export interface DuelHeroEntry {
  family: number;
  /** Skill ids by slot, -1 for none. */
  skill: number[];
  lv?: number;
  star?: number;
  wq?: { id: number; gr: number } | null;
  hid?: number;
}

export interface DuelPetEntry {
  petId?: number;
  skillId: number;
}

/** One side of a battle report. Keys are decimal numbers as text. */
export interface DuelSide {
  /** Property arrays before the scaling by grade and level. */
  heroProperty: Record<string, number[]>;
  heroData: Record<string, DuelHeroEntry>;
  battleInfomation?: DuelUnitEntry[];
  /** Attackers only. */
  assistInfomation?: DuelAssistEntry[];
  petData?: Record<string, DuelPetEntry>;
  /** Buffs that every unit of the side receives at the start of a PvP battle. */
  addBuff?: number[];
  playerData?: { pid: number; name: string } | null;
  haloData?: { halo?: number; godnum?: number; devilnum?: number };
}

/** A side as client and server put it together themselves: its list of units is there, even if it is empty. */
export interface DuelSideData extends DuelSide {
  battleInfomation: DuelUnitEntry[];
}

/** The server's report of a battle, which contains enough to fight it again */
export interface DuelReport {
  battleType: BattleStyle;
  /** Element 0 seeds the battle. */
  randomSeed: number[];
  atkData: DuelSide;
  defData: DuelSide;
}
