import { Ref } from '../../../src/base/Ref';
import type { BeastIslandMissionRow } from '../../../src/base/tables';
import { BattleResult, BattleStyle } from '../../../src/battle/engine/defs/DuelEnums';
import type { DecidedBattle } from '../../battle/battles';
import type { GameServer } from '../../GameServer';
import { duel } from '../../people/duel';
import type { Person, Team } from '../../people/Person';
import { rowsOf } from '../../tables';

/** One team for each battle of a floor. */
export type Teams = readonly Team[];

/** Fights one battle after the other, up to the first that is lost. Both sides have the floor's buffs. */
export function fightFloor(
  { level_id, buff_our, buff }: BeastIslandMissionRow,
  person: Person,
  teams: Teams,
  nextSeed: () => number,
): { battles: DecidedBattle[]; hasWon: boolean } {
  const battles: DecidedBattle[] = [];
  for (const [at, id] of level_id.entries()) {
    const guards = { ...rowsOf(Ref.BeastIslandBattle).get(id)!, buffs: buff };
    const attacker = { person, team: teams[at] ?? [], buffs: buff_our };
    const battle = duel(BattleStyle.beastIsland, nextSeed(), attacker, guards);
    battles.push(battle);
    if (battle.result.winner !== BattleResult.Win) return { battles, hasWon: false };
  }
  return { battles, hasWon: true };
}

/** Saves the reports of a floor's battles, and returns their paths. */
export const publish = (
  { reports }: GameServer,
  { level_id }: BeastIslandMissionRow,
  battles: readonly DecidedBattle[],
): string[] =>
  battles.map((battle, at) =>
    reports.publish({ ...battle, otherData: { curRound: at + 1, totalRound: level_id.length } }),
  );
