import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { PSC } from '../../../base/PSC';
import { RankTid } from '../../../base/RankTid';
import { clock } from '../../../engine';
import { Message } from '../../../framework/ecs/Message';
import { GameModel } from '../../../models/GameModel';
import { type ModelsGame, startFresh } from '../../../models/testing';
import { SystemOpen } from '../../../navigation/SystemOpen';

let game: ModelsGame;
beforeEach(async () => void (game = await startFresh()));
afterEach(() => {
  game.end();
  vi.restoreAllMocks();
});

const { R3, R6, R8, R12, R15, R21, R25, R33 } = RankTid;
const settled = async <T>(answer: Promise<T>): Promise<T> => {
  await clock.pass(50);
  return answer;
};

test.each([
  ['as many as asked for', 0, 10, 10, 1],
  ['no more than the ranking shows', 95, 10, 5, 1],
  ['nothing behind its end', 100, 10, 0, 0],
])('a page of a ranking has %s', async (_what, offset, limit, count, requests) => {
  const records = await settled(GameModel.inst.MRank.getRankInfo(R12, offset, limit));
  expect([records.length, game.net.count(PSC.RankInfo)]).toEqual([count, requests]);
});

describe('a row of a ranking', () => {
  const own = (rankTid: RankTid) => settled(GameModel.inst.MRank.getMyRankPlayerInfo(rankTid));
  const page = (rankTid: RankTid) => settled(GameModel.inst.MRank.getRankPlayerInfos(rankTid, 0, 3));

  test('names the player, and the guild only in rankings that show guilds', async () => {
    game.net.game.server.world.data.olderBy = 20;
    const { people } = game.net.game.server;
    for (const row of await page(R33)) {
      const intro = people.introOf(row.RankPlayer.playerId)!;
      const guild = people.guilds.find(intro.armyId ?? 0);
      expect([row.playerIntro?.name, row.armyIntro?.name]).toEqual([intro.name, guild?.name]);
      expect(row.playerIntro?.armyName).toBe(guild?.name);
    }
    expect((await page(R12)).map(({ armyIntro }) => armyIntro)).toEqual([null, null, null]);
  });

  test('has no player when it stands for a guild or a camp', async () => {
    vi.spyOn(GameModel.inst.MRank, 'getRankPly').mockResolvedValue({ playerId: 2, rank: 1, v1: 9 });
    const [camp, guild] = [await own(R25), await own(R15)];
    expect([camp, guild]).toEqual([
      expect.objectContaining({ playerIntro: null, armyIntro: null }),
      expect.objectContaining({ playerIntro: null, gradeData: null }),
    ]);
  });

  test('has a grade in the peak arena, even for a player who has never fought there', async () => {
    expect((await own(R21))?.gradeData).toMatchObject({ grade: 1, lv: 1 });
    expect((await own(R6))?.gradeData).toBeNull();
  });
});

describe('milestones of a ranking', () => {
  const tell = (id: PSC, body: object) =>
    GameModel.inst.dispatch(id, Object.assign(Message.success(id), { sMsg: body }));
  const pioneer = (index: number) => ({ rankTid: R3, index, playerId: 5, v: index });
  const claim = (index: number) => ({ rankTid: R3, index, v: index });

  test.each([
    ['nobody has reached one', [], [], false],
    ['somebody has reached one', [1], [], true],
    ['its reward was taken', [1], [1], false],
    ['another one waits', [1, 2], [1], true],
    ['a reward was taken that nobody has opened', [], [1], false],
  ])('light the red dot only while a reward waits: %s', (_what, reached, claimed, isCalled) => {
    const isOpen = vi.spyOn(SystemOpen, 'checkSysOpen').mockReturnValue(true);
    tell(PSC.PushPioneer, { pioneers: reached.map(pioneer) });
    tell(PSC.PushMelon, { melons: claimed.map(claim) });
    const { MFPass } = GameModel.inst;
    expect([MFPass.getRedRankReward(R3), MFPass.getRedRankReward(R8)]).toEqual([isCalled, false]);
    isOpen.mockReturnValue(false);
    expect(MFPass.getRedRankReward(R3)).toBe(false);
  });

  test('are restored from the device, and dropped when the server no longer has them', () => {
    const { MFPass } = GameModel.inst;
    tell(PSC.IncrRank, { pioneers: [pioneer(1), pioneer(2)] });
    const kept = JSON.parse(JSON.stringify(MFPass.getALLData()));
    expect([MFPass.checkDB(kept), MFPass.checkDB({}), MFPass.checkDB({ a: claim(1) as never })]).toEqual([
      true,
      false,
      false,
    ]);
    MFPass.deleteData('3#1');
    expect([...MFPass.getRankData(R3).keys()]).toEqual([2]);
    MFPass.applyDB(kept);
    expect([...MFPass.getRankData(R3).keys()].sort()).toEqual([1, 2]);
  });
});
