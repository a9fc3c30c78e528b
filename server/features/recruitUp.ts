import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { on, Refusal } from '../handlers';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { rowsOf } from '../tables';
import { onWishes } from './recruit';

declare module '../Player' {
  interface PlayerData {
    recruitUp: {
      /** The activity that the player has looked at last, and its chosen pair. */
      aid: number;
      upid: number;
      likes: number[];
    };
  }
}

playerPart('recruitUp', () => ({ aid: 0, upid: 0, likes: [] }));

/** Others like them, too. */
const CROWD = 120;
const starsOf = ({ data: { recruitUp } }: Player) =>
  [...rowsOf(Ref.ActRecruitUp).keys()].map((id) => ({
    id,
    star: CROWD + id * 7 + (recruitUp.likes.includes(id) ? 1 : 0),
  }));

on(PSC.ActRecruitInfo, (player, { aid }) => {
  const { recruitUp, recruit } = player.data;
  const [first = 0] = rowsOf(Ref.ActRecruitUp).keys();
  if (recruitUp.aid !== aid) Object.assign(recruitUp, { aid, upid: first });
  const { upid, likes } = recruitUp;
  return { aid, upid, likes, stars: starsOf(player), times: recruit.pools[20]?.count ?? 0 };
});

on(PSC.ActRecruitSelect, (player, { aid, upid }) => {
  const { recruitUp } = player.data;
  if (recruitUp.aid !== aid || !rowsOf(Ref.ActRecruitUp).has(upid)) throw new Refusal(Refused.invalid);
  recruitUp.upid = upid;
  return { aid, upid };
});

on(PSC.ActRecruitLike, (player, { id }) => {
  const { recruitUp } = player.data;
  if (!rowsOf(Ref.ActRecruitUp).has(id)) throw new Refusal(Refused.invalid);
  const { likes } = recruitUp;
  recruitUp.likes = likes.includes(id) ? likes.filter((other) => other !== id) : [...likes, id];
  return { aid: recruitUp.aid, likes: recruitUp.likes, stars: starsOf(player) };
});

onWishes(({ data: { recruitUp } }) => rowsOf(Ref.ActRecruitUp).get(recruitUp.upid)?.heroId ?? []);
