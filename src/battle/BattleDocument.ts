import type { DuelReport } from './engine/defs/DuelReport';
import type { MvpInfo, PveInfo } from './engine/formulas/DuelStart';

/** The server's outcome of a battle. The screen always shows this one, even if the replay ends differently. */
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
  /** Strength of the units that were left at the end */
  atkFightNum?: number;
  defFightNum?: number;
  /** Arenas: both sides' standing after the fight, and by how much it changed */
  atk?: number;
  def?: number;
  change?: number;
}

/**
 * What the battle screen needs to know: the server's report or, while the player is still on the board, data that the
 * client has put together. Only a report has a `result`.
 */
export interface BattleDocument extends DuelReport {
  result?: BattleOutcome;
  /** Number of the land where the battle takes place */
  mapId?: number | string;
  /** Position of this battle in a series of battles, from 1 */
  otherData?: { curRound?: number; totalRound?: number };
}
