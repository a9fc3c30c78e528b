import { afterEach, beforeEach, expect, test } from 'vitest';
import { ownLevelOf } from '../../server/features/altar';
import { gain, heldOf } from '../../server/features/bag';
import { equipment, wornBy } from '../../server/features/equipment';
import { addHero, heroes } from '../../server/features/heroes';
import { ASSET } from '../base/ASSET';
import { PSC } from '../base/PSC';
import type { Asset } from '../base/tables';
import { PseudoRandom } from '../battle/engine/defs/PseudoRandom';
import { clock } from '../engine';
import { GameMgr } from '../framework/hub/GameMgr';
import { BaseError } from '../heroes/BaseError';
import { HeroHelper } from '../heroes/HeroHelper';
import { AssetHelp } from '../items/AssetHelper';
import { Hero } from '../items/builders';
import { GameModel } from '../models/GameModel';
import { type ModelsGame, startFresh } from '../models/testing';

const FAMILIES = [4, 4, 4, 4, 2, 2, 3, 12, 12, 20];
const STARS = [20, 30, 30, 30, 40, 50, 50, 50, 60, 80, 100];
const PIECES = [101, 201];
const SOUL = 23;
const ROUNDS = 300;
const RICH: Asset[] = [
  [ASSET.coin, 20_000_000],
  [ASSET.hexp, 20_000_000],
  [ASSET.qhs, 200_000],
  [ASSET.diamond, 100_000],
  [ASSET.yh, 5000],
  [ASSET.heroSoul, SOUL, 20],
  [ASSET.medicinalPowder, 1, 30],
  ...PIECES.map((id): Asset => [ASSET.equip, id, 6]),
];

let game: ModelsGame;
beforeEach(async () => {
  game = await startFresh();
  game.player.data.role.mlineId = 1105;
  gain(game.player, RICH);
});
afterEach(() => game.end());

/** What levels have cost and equipment are only lent to heroes: with what is held they are always the same. */
function lent(): number[] {
  const { player } = game;
  const all = heroes.all(player);
  const levels = all.flatMap((hero) => HeroHelper.inst.getHeroToLvCost(ownLevelOf(player, hero)));
  const inLevels = (kind: ASSET): number =>
    levels.reduce((sum, [of, amount = 0]) => sum + (of === kind ? amount : 0), heldOf(player, kind, 0));
  const pieces = (id: number): number =>
    (equipment.get(player, id)?.num ?? 0) + all.filter(({ eid }) => wornBy(player, eid).includes(id)).length;
  return [...[ASSET.hexp, ASSET.coin, ASSET.qhs].map(inLevels), ...PIECES.map(pieces)];
}

/** What client and server say of the player. */
function sides(): [client: unknown, server: unknown] {
  const { MHero, MEqWear, MEquip } = GameModel.inst;
  const { player } = game;
  const rows = (list: readonly { eid: number; id: number; lv: number; star: number; islock: number }[]) =>
    list.map(({ eid, id, lv, star, islock }) => [eid, id, lv, star, islock]).sort((a, b) => a[0]! - b[0]!);
  const owned = heroes.all(player);
  const money = [ASSET.coin, ASSET.hexp, ASSET.diamond];
  const things: [ASSET, number][] = [
    [ASSET.qhs, 0],
    [ASSET.yh, 0],
    [ASSET.heroSoul, SOUL],
    [ASSET.medicinalPowder, 1],
  ];
  return [
    [
      rows(MHero.getAllHeros()),
      [...money.map((kind): [ASSET, number] => [kind, 0]), ...things].map((thing) =>
        AssetHelp.getAssetHas(...thing, 1),
      ),
      owned.map(({ eid }) => [...MEqWear.getHeroEqsByEid(eid)]),
      PIECES.map((id) => MEquip.getFreeCountByEid(id)),
    ],
    [
      rows(owned),
      [...money.map((kind): [ASSET, number] => [kind, 0]), ...things].map((thing) =>
        heldOf(player, ...thing),
      ),
      owned.map(({ eid }) => [...wornBy(player, eid)]),
      PIECES.map((id) => equipment.get(player, id)?.num ?? 0),
    ],
  ];
}

test.each([1, 2, 3])(
  'chance asks for anything, with seed %i: nothing is won or lost on the way',
  async (seed) => {
    const random = new PseudoRandom(seed, 0, 1_000_000);
    const below = (count: number): number => random.next() % count;
    const one = <T>(list: readonly T[]): T => list[below(list.length)]!;
    const { player } = game;
    const { MHero } = GameModel.inst;
    for (let i = 0; i < 80; i++) addHero(player, one(FAMILIES), one(STARS));
    game.net.game.server.players.save(player);
    await clock.pass(10);

    const anybody = (): number => (below(30) === 0 ? 999_999 : one(heroes.all(player)).eid);
    /** Mostly those who fit. */
    const orderFor = (eid: number) => {
      const target = Hero.genDetailWithEid(eid);
      const pits = MHero.hasHero(eid) ? HeroHelper.inst.getStarUpCost(target) : [];
      const used = new Set([eid]);
      const materials = pits.map((pit) => {
        const fitting = MHero.getAllHeros().filter((hero) => {
          const error = HeroHelper.inst.checkHeroAwakeCost(target, Hero.genDetailWithEid(hero.eid), pit);
          return error === BaseError.None && !used.has(hero.eid);
        });
        const chosen = below(12) === 0 ? anybody() : fitting.length > 0 ? one(fitting).eid : -1;
        used.add(chosen);
        return chosen;
      });
      return { eid, materials, hsoul: materials.map((material) => (material < 0 ? SOUL : -1)) };
    };
    const requests: (() => [PSC, object])[] = [
      () => [PSC.heroLvUp, { eid: anybody(), times: below(7) }],
      () => [PSC.heroLvUp, { eid: anybody(), times: 1 }],
      () => [PSC.heroStarUp, { list: Array.from({ length: 1 + below(2) }, () => orderFor(anybody())) }],
      () => [PSC.heroAwake, orderFor(one(MHero.getEnoughtStarHeros(100))?.eid ?? 0)],
      () => [PSC.heroReset, { eid: anybody() }],
      () => [PSC.heroReborn, { eid: anybody() }],
      () => [PSC.clearRebornTs, { idx: below(3) }],
      () => [PSC.heroResolve, { eids: Array.from({ length: below(3) }, anybody), parm: below(2) }],
      () => [PSC.heroLock, { eid: anybody() }],
      () => [PSC.EquipWear, { eid: anybody(), id: one(PIECES) }],
      () => [PSC.EquipOneOff, { eid: anybody() }],
      () => [PSC.PillsExercise, { eid: anybody(), data: { proId: ASSET.medicinalPowder, subId: 1, num: 1 } }],
      () => [PSC.PillsExceed, { eid: anybody() }],
      () => [PSC.UpAltar, { aid: 1, eid: anybody() }],
      () => [PSC.DownAltar, { aid: 1, args: 1 }],
    ];
    const all = lent();
    const succeeded = new Set<PSC>();
    for (let round = 0; round < ROUNDS; round++) {
      const [id, body] = one(requests)();
      const before = JSON.stringify(player.data);
      const asked = GameMgr.inst.sendMsgToServer(id as PSC.heroReset, body as never);
      await clock.pass(10);
      const { code } = await asked;
      const said = `${round}: ${PSC[id]} ${JSON.stringify(body)} ${code}`;
      if (code === 0) succeeded.add(id);
      else expect(JSON.stringify(player.data), said).toBe(before);
      expect(lent(), said).toEqual(all);
      const [client, server] = sides();
      expect(client, said).toEqual(server);
    }
    expect(succeeded.size).toBeGreaterThan(11);
  },
);
