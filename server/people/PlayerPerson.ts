import { hash } from 'node:crypto';
import type { HeroCountry, TeamType } from '../../src/base/Define';
import type { PassId } from '../../src/base/tables';
import { admitted, placesOf, promising, standIns, SysIdToType } from '../../src/features/lineup/rules/places';
import type { Rec } from '../../src/net/schema/fields';
import { heroes } from '../features/heroes/heroes';
import { petsOf } from '../features/pets/pets';
import { introOf } from '../features/player/role';
import { guestOf, propertiesOf } from '../features/lineup/teams';
import type { Player } from '../Player';
import { armed } from './armed';
import {
  countryOf,
  eidsOf,
  type Fighter,
  type Intro,
  type Person,
  powerOf,
  type Team,
  teamIds,
} from './Person';

interface Ranked {
  fighter: Fighter;
  power: number;
}

/** A hero's power, and a hash of all that it was computed from. */
interface Known {
  sign: string;
  power: number;
}
const known = new WeakMap<Player, Map<number, Known>>();
/**
 * Power by fighter, an object that stays the same until the hero changes. A weak map lets the heroes of players who are
 * away leave the memory.
 */
const powers = new WeakMap<Fighter, number>();

/** A player as others see him. */
export class PlayerPerson implements Person {
  private ranked?: readonly Ranked[];

  constructor(private readonly player: Player) {}

  get id(): number {
    return this.player.id;
  }

  get name(): string {
    return this.player.view.role.name;
  }

  get level(): number {
    return this.player.view.role.level;
  }

  get pass(): PassId {
    return this.player.view.role.mlineId;
  }

  get power(): number {
    return this.sumOf(this.strongestFirst);
  }

  powerOf(country: HeroCountry): number {
    return this.sumOf(this.strongestFirst.filter(({ fighter }) => countryOf(fighter.id) === country));
  }

  get intro(): Intro {
    return { ...introOf(this.player), power: this.power };
  }

  get pets(): Rec<'PetRecord'>[] {
    return petsOf(this.player);
  }

  get fighters(): readonly Fighter[] {
    return this.strongestFirst.map(({ fighter }) => fighter);
  }

  hero(eid: number): Fighter | undefined {
    const hero = heroes.get(this.player, eid);
    return hero && armed(this.player, [hero])[0];
  }

  team(sysId: number, type: TeamType, index = 0): Team {
    const ids = teamIds(sysId, type);
    const chosen = this.chosen(sysId, ids[index]);
    if (chosen.some(Boolean)) return chosen;
    const teams = ids.map((id) => eidsOf(this.chosen(sysId, id)));
    return standIns(this.fighters, teams, { level: this.level, sysId, index });
  }

  private chosen(sysId: number, id: number | undefined): Team {
    const { team = [] } = this.player.view.teams.find(({ teamId }) => teamId === id) ?? {};
    const fighters = team.map((eid) => this.hero(eid) ?? this.guest(sysId, eid) ?? null);
    // Former versions of the server saved any team.
    return admitted(fighters, this.level, SysIdToType[sysId]);
  }

  private get strongestFirst(): readonly Ranked[] {
    return (this.ranked ??= this.rank());
  }

  private rank(): readonly Ranked[] {
    return armed(this.player, promising(heroes.all(this.player)))
      .map((fighter) => ({ fighter, power: this.knownPowerOf(fighter) }))
      .sort(byStrength);
  }

  /** Computes a hero's power only if something about the hero has changed: most changes concern one hero, not all. */
  private knownPowerOf(fighter: Fighter): number {
    const same = powers.get(fighter);
    if (same !== undefined) return same;
    const formers = known.get(this.player) ?? new Map<number, Known>();
    known.set(this.player, formers);
    const former = formers.get(fighter.eid);
    const sign = hash('md5', JSON.stringify(fighter));
    const power = former?.sign === sign ? former.power : powerOf(fighter);
    formers.set(fighter.eid, { sign, power });
    powers.set(fighter, power);
    return power;
  }

  /** Power of the strongest heroes together: as many count as the player may send into a fight. */
  private sumOf(ranked: readonly Ranked[]): number {
    return ranked.slice(0, placesOf(this.level)).reduce((sum, { power }) => sum + power, 0);
  }

  /** A guest hero in a system. Guests have no gear of their own. */
  private guest(sysId: number, eid: number): Fighter | undefined {
    const guest = guestOf(this.player, sysId, eid);
    return guest && { eid, ...propertiesOf(this.player, guest) };
  }
}

/** The order in which the player sees the heroes. */
const byStrength = (a: Ranked, b: Ranked): number =>
  b.power - a.power || b.fighter.id - a.fighter.id || a.fighter.eid - b.fighter.eid;
