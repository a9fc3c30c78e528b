import { Deed } from '../../src/base/Deed';
import { IncreSync } from '../../src/base/IncreSync';
import { PSC } from '../../src/base/PSC';
import { advance } from '../deeds';
import { afterwards } from '../moments';
import { PlayerPerson } from '../people/PlayerPerson';
import type { Player } from '../Player';
import { recordsOf } from '../SyncedRecords';

/** What makes heroes strong. */
const SOURCES = [
  ...[IncreSync.Hero, IncreSync.EqWear, IncreSync.Stone],
  ...[IncreSync.Weapon, IncreSync.Pills, IncreSync.Course],
];

/** Something else whenever anything of it may have changed. */
function stateOf(player: Player): string {
  const { role, pets, stones } = player.data;
  const counts = SOURCES.map((sid) => recordsOf(sid)!.state(player));
  return JSON.stringify([counts, role.level, pets.levels, pets.worn, stones.teams]);
}

const states = new WeakMap<Player, string>();

afterwards((player) => {
  const [former, state] = [states.get(player), stateOf(player)];
  if (former === state) return;
  states.set(player, state);
  const { power } = new PlayerPerson(player);
  const { role } = player.data;
  if (power === role.power) return;
  role.power = power;
  player.push(PSC.PlayerPower, { power });
  // at first he has not done anything yet
  if (former) advance(player, Deed.power);
});
