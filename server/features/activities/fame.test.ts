import { expect, test } from 'vitest';
import { WEEK_MS } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { RankTid } from '../../../src/base/RankTid';
import { FameTitle } from './fame';
import { Refused } from '../../refusals';
import { arrive, testServer } from '../../testing';

/** A title that ann has not honoured: messages leave out `isPraise` when it is 0. */
const UNBOWED = { fameId: FameTitle.campaign };

test("the leader at the end of a week becomes champion, and a player can praise each week's champion once", () => {
  const { server, clock } = testServer();
  const { client: ann } = arrive(server, 'ann', { mlineId: 1209, level: 60 });
  const ask = () => ann.ask(PSC.FameInfo).body!;
  const bow = (targetId: number) => ann.ask(PSC.FamePraise, { fameId: FameTitle.campaign, targetId });
  const campaign = () => ask().champions.find(({ fameId }) => fameId === FameTitle.campaign);
  ann.ask(PSC.PlayerSign);
  // nobody bears a title in the first week
  expect(ask()).toBeNull();

  clock.now += WEEK_MS;
  server.wake();
  expect(campaign()).toMatchObject({ playerId: ann.pid });
  expect(ask().info).toContainEqual(UNBOWED);
  expect(bow(ann.pid + 1).code).toBe(Refused.invalid);
  expect(bow(ann.pid).body).toMatchObject({ info: { isPraise: 1 }, adds: [{}] });
  expect(bow(ann.pid).code).toBe(Refused.claimed);
  server.wake();
  expect(ann.ask(PSC.FameChampion, { fameId: FameTitle.campaign }).body!.champions).toHaveLength(1);

  clock.now += WEEK_MS;
  server.wake();
  expect(ann.pushed(PSC.FameInfo).at(-1)!.info).toContainEqual(UNBOWED);
  const { champions } = ann.ask(PSC.FameChampion, { fameId: FameTitle.campaign }).body!;
  expect(champions.map(({ tsp }) => tsp)).toEqual(champions.map(({ tsp }) => tsp).sort((a, b) => b - a));
  expect(champions).toHaveLength(2);
  const { v1 } = ann.ask(PSC.RankPly, { rankTid: RankTid.R43 }).body!.player!;
  expect(v1).toBeGreaterThanOrEqual(2);
});
