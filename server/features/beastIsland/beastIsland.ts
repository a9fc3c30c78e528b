import { ASSET } from '../../../src/base/ASSET';
import { TeamType } from '../../../src/base/Define';
import { ItemSubType } from '../../../src/base/ItemDefine';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { SysDefine } from '../../../src/base/SysDefine';
import type { Asset, BeastIslandMissionRow } from '../../../src/base/tables';
import { BattleStyle } from '../../../src/battle/engine/defs/DuelEnums';
import type { MvpInfo } from '../../../src/battle/engine/formulas/DuelStart';
import { floorOf, isPlaceOpen, openPlaces } from '../../../src/features/beastIsland/rules/floors';
import {
  energyForSale,
  energyPrice,
  energyTime,
  fightPrice,
  mostEnergy,
} from '../../../src/features/beastIsland/rules/islandParms';
import type { RespSent } from '../../../src/net/schema/fields';
import { isOver, secondsNow, today } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onNewDay, everyMinute } from '../../moments';
import { neverAhead } from '../../neverAhead';
import { teamIds } from '../../people/Person';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { hasReached } from '../../systems';
import { rowsOf } from '../../tables';
import { gain, keepsItem, pay, timesOf } from '../../items/bag';
import { fightFloor, publish } from './fights';
import { recordVictory, recordsOf } from './records';
import { searchesOf } from './searches';
import { owePrize, payPrize } from '../../battle/modeFights';
import { seedOf } from '../../draws';
import { checksTeams } from '../lineup/teams';

/*
 * The beast island: floors for two teams, one after the other. Each fight costs energy, which grows by itself.
 */

declare module '../../Player' {
  interface PlayerData {
    beastIsland: {
      /** The highest floor won. */
      ceng: number;
      energy: number;
      /** In seconds, since when the next point of energy grows; 0 while there is enough. */
      enetsp: number;
      /** Points bought on a day. */
      bought: { day: number; count: number };
      /** Rewards of difficulties that were taken. */
      achs: number[];
      /** How the last fight went, until the client has shown it. */
      fight: Pick<RespSent<'BeastIslandEnd'>, 'results' | 'mvp'> | null;
    };
  }
}

playerPart('beastIsland', () => ({
  ceng: 0,
  energy: mostEnergy(),
  enetsp: 0,
  bought: { day: 0, count: 0 },
  achs: [],
  fight: null,
}));
neverAhead(({ beastIsland }) => [beastIsland], 'enetsp');

// ---------------------------------------------------------------- energy

const ENERGY = [ASSET.item, ItemSubType.BeastIslandEnergy] as const;

/** Adds the energy that has grown since the last time; returns whether there was any. */
function grow({ data: { beastIsland: state } }: Player): boolean {
  const points = state.enetsp ? Math.floor((secondsNow() - state.enetsp) / energyTime()) : 0;
  if (points <= 0) return false;
  state.energy = Math.min(state.energy + points, mostEnergy());
  state.enetsp = state.energy < mostEnergy() ? state.enetsp + points * energyTime() : 0;
  return true;
}

function boughtToday({ data: { beastIsland: state } }: Player): number {
  if (isOver(state.bought.day, today())) state.bought = { day: today(), count: 0 };
  return state.bought.count;
}

function energyOf(player: Player) {
  grow(player);
  const { energy, enetsp } = player.data.beastIsland;
  return { energy, enetsp, enebuy: boughtToday(player) };
}

const tellEnergy = (player: Player): void => player.push(PSC.PushBeastIslandEnergy, energyOf(player));

keepsItem(...ENERGY, {
  held: (player) => energyOf(player).energy,
  add(player, amount) {
    grow(player);
    const state = player.data.beastIsland;
    state.energy += amount;
    // Bought energy may lie above the limit: then nothing grows.
    state.enetsp = state.energy < mostEnergy() ? state.enetsp || secondsNow() : 0;
    tellEnergy(player);
  },
});

on(PSC.PushBeastIslandEnergy, energyOf);
everyMinute((player) => {
  if (grow(player)) tellEnergy(player);
});
onNewDay((player) => {
  if (hasReached(player, SysDefine.S50)) tellEnergy(player);
});

on(PSC.BeastIslandBuyEnergy, (player, { cnt }) => {
  const price = energyPrice();
  if (!price || cnt < 1) refuse();
  if (boughtToday(player) + cnt > energyForSale()) refuse(Refused.usedUp);
  pay(player, [timesOf(price, cnt)]);
  player.data.beastIsland.bought.count += cnt;
  return { adds: gain(player, [[...ENERGY, cnt] as Asset]) };
});

// ---------------------------------------------------------------- floors

on(PSC.BeastIslandInfo, (player) => {
  const { ceng, achs } = player.data.beastIsland;
  return { ceng, achs, ...energyOf(player), ...searchesOf(player) };
});

/** Each hero goes once, and only to places that are open. */
checksTeams(SysDefine.S50, ({ data: { beastIsland } }, teams) => {
  const ids = teamIds(SysDefine.S50, TeamType.Atk);
  const members = teams.flatMap(({ team }) => team.filter(Boolean));
  return (
    new Set(members).size === members.length &&
    teams.every(({ teamId, team }) =>
      team.every((eid, slot) => eid === 0 || isPlaceOpen(slot, ids.indexOf(teamId), beastIsland.ceng)),
    )
  );
});

/** The prize of a floor. The last floor of a difficulty also brings the prize of that difficulty. */
function prizeOf({ id, difficulty, reward }: BeastIslandMissionRow): Asset[] {
  const isLast = floorOf(id + 1)?.difficulty !== difficulty;
  return [...reward, ...(isLast ? rowsOf(Ref.BeastIslandDifficulty).get(difficulty)!.hang_reward : [])];
}

/** The winners' hero who did the most damage in any of the battles. */
function bestOf(battles: ReturnType<typeof fightFloor>['battles'], hasWon: boolean): MvpInfo | undefined {
  const best = battles.flatMap(({ result }) => (hasWon ? result.atkMvpInfo : result.defMvpInfo) ?? []);
  return best.sort((a, b) => b.hurtNum - a.hurtNum)[0];
}

on(PSC.BeastIslandBat, (player, { ceng }, server) => {
  const state = player.data.beastIsland;
  const floor = floorOf(ceng);
  if (!floor || ceng !== state.ceng + 1) refuse();
  pay(player, fightPrice());
  const person = server.people.find(player.id)!;
  const teams = floor.level_id.map((_, tIdx) =>
    person.team(SysDefine.S50, TeamType.Atk, tIdx).slice(0, openPlaces(tIdx, state.ceng)),
  );
  const { battles, hasWon } = fightFloor(floor, person, teams, () => seedOf(server));
  const baturls = publish(server, floor, battles);
  state.fight = { results: battles.map(({ result }) => result.winner), mvp: bestOf(battles, hasWon) };
  if (hasWon) {
    state.ceng = ceng;
    owePrize(player, BattleStyle.beastIsland, prizeOf(floor));
    recordVictory(server, floor, { person, teams, baturls });
  }
  player.push(PSC.BatUrls, { baturls });
  return { ceng: state.ceng };
});

/** The client asks for this after each fight; a lost one brings nothing. */
on(PSC.BeastIslandEnd, (player) => {
  const { fight } = player.data.beastIsland;
  if (!fight) refuse(Refused.early);
  player.data.beastIsland.fight = null;
  return { ...fight, adds: payPrize(player, BattleStyle.beastIsland) ?? [] };
});

on(PSC.BeastAchieveReward, (player, { id }) => {
  const { ceng, achs } = player.data.beastIsland;
  const row = rowsOf(Ref.BeastIslandAchieve).get(id);
  if (!row) refuse();
  if (achs.includes(id)) refuse(Refused.claimed);
  if (ceng < row.level_id) refuse(Refused.early);
  achs.push(id);
  return { id, adds: gain(player, row.reward) };
});

on(PSC.BeastIslandRec, (_player, { ceng }, server) => {
  const floor = floorOf(ceng);
  if (!floor) refuse();
  return recordsOf(server, floor);
});
