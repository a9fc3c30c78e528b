import type { DuelReport } from './engine/defs/DuelReport';
import type { MvpInfo, PveInfo } from './engine/formulas/DuelStart';

/** The server's outcome of a battle. What the screen shows is always this, whatever the replay comes to. */
export interface BattleOutcome {
  /** `BattleResult` for the attacker. */
  winner: number;
  bossHurtNum?: number;
  atkMvpInfo?: MvpInfo;
  defMvpInfo?: MvpInfo;
  atkPveInfo?: PveInfo;
  defPveInfo?: PveInfo;
  atkBaseFightNum?: number;
  defBaseFightNum?: number;
  /** What was left of it. */
  atkFightNum?: number;
  defFightNum?: number;
  /** Arenas: where both sides stand after the fight, and by how much that moved. */
  atk?: number;
  def?: number;
  change?: number;
}

/**
 * All that the screen must know of a battle: a report of the server, or, while the board is still played, what the mode
 * knows itself. Only a report has a `result`.
 */
export interface BattleDocument extends DuelReport {
  result?: BattleOutcome;
  /** The land where it is fought. */
  mapId?: number | string;
  /** Its place in a set of battles, from 1. */
  otherData?: { curRound?: number; totalRound?: number };
}
