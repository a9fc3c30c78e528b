import { heroes } from '../../content/cast';
import { PSC } from '../../src/base/PSC';
import type { GameServer } from '../GameServer';
import { SERVER_NAME } from '../documents';
import type { RespSent } from '../../src/net/schema/fields';
import { on } from '../handlers';
import type { Player } from '../Player';
import { type Intro, introOf, withVersion } from './role';

const TEAM = 5;

/** Players whom nobody plays: name, level and the family of their first hero. */
const INVENTED: [name: string, level: number, firstHero: number][] = [
  ['云中鹤', 12, 1],
  ['小满', 25, 6],
  ['老船长', 40, 16],
];
const FIRST_ID = 9001;

const intros = new Map(
  INVENTED.map(([name, level], at): [number, Intro] => {
    const playerId = FIRST_ID + at;
    const power = level * level * 100;
    const looks = { headId: 10999, frameId: 1, frameGetNum: 1 };
    return [playerId, withVersion({ playerId, name, level, power, ...looks, sn: SERVER_NAME, mlineId: 101 })];
  }),
);

function introById(id: number, server: GameServer): Intro | undefined {
  const player = server.players.get(id);
  return player ? introOf(player) : intros.get(id);
}

/** Their heroes follow each other in the game's cast. */
function teamOf(id: number) {
  const [, level, first] = INVENTED[id - FIRST_ID] ?? [];
  if (!level) return { team: [], heros: [] };
  const from = heroes.findIndex(({ family }) => family === first);
  const heros = heroes
    .slice(from, from + TEAM)
    .map(({ family, quality }, at) => ({ eid: at + 1, id: family, lv: level, star: quality * 10 }));
  return { team: heros.map(({ eid }) => eid), heros };
}

on(PSC.PlayerBrief, (_player, { pids, vs }, server) => {
  const asked = pids.map((id, at) => ({ intro: introById(id, server), known: vs[at] }));
  return { intros: asked.flatMap(({ intro, known }) => (intro && intro.v !== known ? [intro] : [])) };
});

on(PSC.PlayerLook, (_player, { pid }, server) => {
  const intro = introById(pid, server);
  return { player: intro && { intro, ...teamOf(pid), teamPower: intro.power } };
});

on(PSC.GetRivalTeam, (_player, { tpid }) => teamOf(tpid));

/** Every ranking is one of power, among the invented players and the one who asks. */
function ranking(player: Player): RespSent<'RankInfo'>['players'] & object {
  const all = [...intros.values(), introOf(player)].sort((a, b) => b.power! - a.power!);
  return all.map(({ playerId, power }, at) => ({ playerId, rank: at + 1, v1: power }));
}

on(PSC.RankInfo, (player, { rankTid, offset, limit }) => ({
  rankTid,
  players: ranking(player).slice(offset, offset + limit),
}));

on(PSC.RankPly, (player) => ({ player: ranking(player).find(({ playerId }) => playerId === player.id) }));
