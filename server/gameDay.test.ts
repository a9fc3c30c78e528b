import { beforeEach, expect, test } from 'vitest';
import { MailId } from '../src/base/MailId';
import { Ref } from '../src/base/Ref';
import { PSC } from '../src/base/PSC';
import { ladder } from './features/arenas/merged';
import { godWar } from './features/godWar/godWar';
import { thisWeek } from './gameDay';
import { listOf } from './tables';
import { arrive, type TestClient, testServer } from './testing';

const HOUR = 3_600_000;
const DAY = 24 * HOUR;
/** A day, a week, a month and the seasons begin with it. */
const MIDNIGHT = Date.UTC(2027, 0, 31, 16);

let game: ReturnType<typeof testServer>;
let ann: TestClient;

/** All that can be had once: by day, by week, by month, by season. */
const takeAll = (): number[] => [
  ...[101, 201, 301].map((id) => ann.ask(PSC.getTehuiGift, { id }).code),
  ann.ask(PSC.ArmyDonate, { args: 1 }).code,
  ann.ask(PSC.CompArenaGradeReward, { grade: 2 }).code,
  ann.ask(PSC.CarnieBoxReward, { id: listOf(Ref.cfgCionReward).find(({ cost }) => cost > 0)!.Id }).code,
];
/** What must not be lost: what the guild and the player have come to. */
function scores(): number[] {
  ann.ask(PSC.ArmyInfo);
  return [
    ann.pushed(PSC.PushArmyInfo).at(-1)!.army!.score,
    ann.ask(PSC.CarnieInfo).body!.score,
    ann.ask(PSC.CompArenaInfo).body!.score,
  ];
}

function earn(): void {
  ann.player.data.carnival = { ...ann.player.data.carnival, season: thisWeek(), points: 5000, boxes: [] };
  game.server.players.save(ann.player);
  game.server.world.data.ladders = { merged: { [ladder.season]: { [ann.pid]: 320 } } };
  game.server.ledger.save(game.server.world);
}

beforeEach(() => {
  game = testServer();
  game.clock.now = MIDNIGHT + HOUR / 2;
  ann = arrive(game.server, 'ann', { mlineId: 1208, level: 80 }).client;
  ann.player.data.wallet.diamond = 1000;
  ann.ask(PSC.CreateArmy, { name: '小院子', joinType: 1, joinLv: 1, flag: 2 });
  earn();
});

test('a clock that is put back over midnight, and on again, pays nothing twice and loses nothing', () => {
  expect(takeAll()).toEqual([0, 0, 0, 0, 0, 0]);
  const [before, events] = [scores(), ann.player.data.activities];
  const check = (): void => {
    expect(takeAll()).not.toContain(0);
    expect([scores(), ann.player.data.activities]).toEqual([before, events]);
  };
  game.clock.now -= HOUR;
  check();
  // the server starts again while its clock is back
  const { now } = game.clock;
  game = testServer(game.store);
  game.clock.now = now;
  ann.reconnect(game.server);
  ann.login('ann');
  check();
  game.clock.now += HOUR;
  check();
});

test('a clock that once stood far ahead locks nobody out', () => {
  game.clock.now += 400 * DAY;
  earn();
  expect(takeAll()).toEqual([0, 0, 0, 0, 0, 0]);
  const paid = () => ann.pushed(PSC.MailPush).filter(({ mds }) => mds.some(({ id }) => id === MailId.M1007));
  game.clock.now += 7 * DAY;
  ann.ask(PSC.PlayerSign);
  game.clock.now -= 407 * DAY;
  const before = paid().length;
  earn();
  expect(takeAll()).toEqual([0, 0, 0, 0, 0, 0]);
  expect(ann.ask(PSC.ChallengeArmyBoss).code).toBe(0);
  game.clock.now += 7 * DAY;
  ann.ask(PSC.PlayerSign);
  expect([before, paid().length - before]).toEqual([1, 1]);
});

test('nor does anybody wait for a moment that has passed on such a clock', () => {
  ann.ask(PSC.ArmyDissolve);
  const all = (): number[] => [
    ann.ask(PSC.MLGetHook).code,
    ann.ask(PSC.chatFrdSend, { msg: '你好' }).code,
    ann.ask(PSC.ApplyArmy, { armyId: game.server.people.guilds.idOf(bob.pid), args: 1 }).code,
    ann.ask(PSC.QuitArmy).code,
  ];
  const bob = arrive(game.server, 'bob', { mlineId: 1208, level: 80 }).client;
  bob.player.data.wallet.diamond = 1000;
  bob.ask(PSC.CreateArmy, { name: '大院子', joinType: 1, joinLv: 1, flag: 2 });
  for (const days of [1, 400, -400]) {
    game.clock.now += days * DAY;
    game.server.wake();
    game.clock.now += HOUR;
    expect(all()).toEqual([0, 0, 0, 0]);
    expect(ann.player.data.activities.filter(({ startTime }) => startTime * 1000 > game.clock.now)).toEqual(
      [],
    );
  }
  const fights = () => godWar.warIn(game.server).season * 1000 - game.clock.now;
  expect(fights()).toBeLessThan(7 * DAY);
  game.clock.now += 7 * DAY;
  game.server.wake();
  expect(fights()).toBeGreaterThan(-7 * DAY);
});
