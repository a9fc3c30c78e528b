import { ladder } from '../../server/features/arenas/classic';
import { changeHero, heroes } from '../../server/features/heroes/heroes';
import type { GameHost } from '../../server/GameHost';
import type { Player } from '../../server/Player';
import { makePlayer } from '../browser/serveGame';

/** The last pass that the players have won. */
export const WON = 205;
/** The longest time in milliseconds that the server spends on background work without a break, as with `npm start`. */
export const TURN = 5;
/** The age of the server in days, at which it has thousands of inhabitants. */
const AGE = 20;
const GUILDS = 40;
const SCORE = 15;
const times = (count: number, command: (at: number) => string) =>
  Array.from({ length: count }, (_, i) => command(i));
/** The commands that make a player who has played for weeks and can raise heroes and open boxes. */
const PLAYER = [
  `age ${AGE}`,
  'level 60',
  `pass ${WON}`,
  'give 21 900000',
  'give 22 900000000',
  'give 24 900000000',
  'give 8 1 9000',
  ...times(40, (at) => `hero ${1 + (at % 20)}`),
  ...times(40, (at) => `give 1 ${1 + at} 10`),
  ...times(16, (at) => `give 4 ${100 * (1 + (at % 4)) + 1 + (at >> 2)} 4`),
];

/** Creates identical players with guilds and places in the arena. Returns the first one. */
export function makeCrowd(game: GameHost, count: number): Player {
  const first = makePlayer(game, 'p0', PLAYER);
  for (const hero of heroes.all(first)) changeHero(first, { ...hero, star: 50, lv: 41 });
  game.players.save(first);
  const data = JSON.stringify(first.data);
  for (let i = 1; i < count; i++) {
    const player = game.players.login(`p${i}`, game.now());
    Object.assign(player.data, JSON.parse(data));
    game.players.save(player);
  }
  for (const { id } of game.people.players) {
    game.people.guilds.move(id, 1 + (id % GUILDS));
    ladder.move(game.people, id, SCORE);
  }
  game.ledger.save(game.world);
  return first;
}
