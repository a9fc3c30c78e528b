import { ATYPE } from '../../../src/base/ATYPE';
import { Deed } from '../../../src/base/Deed';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { onDeed } from '../../deeds';
import { on, refuse } from '../../handlers';
import { type Player, playerPart } from '../../Player';
import { rowsOf } from '../../tables';
import { activityOf, requireActivity, runsActivity } from './activities';
import { onWishes } from '../recruit/recruit';

declare module '../../Player' {
  interface PlayerData {
    recruitUp: {
      /** The activity that the player has looked at last, and its chosen pair. */
      aid: number;
      upid: number;
      likes: number[];
      /** Number of legendary heroes drawn during the activity. */
      times?: number;
    };
  }
}

playerPart('recruitUp', () => ({ aid: 0, upid: 0, likes: [] }));

runsActivity(ATYPE.ActRecruitUp);

const KINDS = [ATYPE.ActRecruitUp, ATYPE.RecruitUp];

/** The pairs on offer while the activity runs; nothing afterwards. */
function offersOf(player: Player, aid: number): number[] {
  const activity = activityOf(player, KINDS, aid);
  return activity ? (JSON.parse(activity.config || '[]') as number[]) : [];
}

/** Likes of other players for each pair. */
const CROWD = 120;
const starsOf = ({ data: { recruitUp } }: Player) =>
  [...rowsOf(Ref.ActRecruitUp).keys()].map((id) => ({
    id,
    star: CROWD + id * 7 + (recruitUp.likes.includes(id) ? 1 : 0),
  }));

on(PSC.ActRecruitInfo, (player, { aid }) => {
  requireActivity(player, KINDS, aid);
  const { recruitUp } = player.data;
  const [first] = offersOf(player, aid);
  if (first === undefined) refuse();
  if (recruitUp.aid !== aid) Object.assign(recruitUp, { aid, upid: first, likes: [], times: 0 });
  const { upid, likes, times = 0 } = recruitUp;
  return { aid, upid, likes, stars: starsOf(player), times };
});

on(PSC.ActRecruitSelect, (player, { aid, upid }) => {
  requireActivity(player, KINDS, aid);
  const { recruitUp } = player.data;
  if (recruitUp.aid !== aid || !offersOf(player, aid).includes(upid)) refuse();
  recruitUp.upid = upid;
  return { aid, upid };
});

on(PSC.ActRecruitLike, (player, { id }) => {
  const { recruitUp } = player.data;
  if (!rowsOf(Ref.ActRecruitUp).has(id)) refuse();
  const { likes } = recruitUp;
  recruitUp.likes = likes.includes(id) ? likes.filter((other) => other !== id) : [...likes, id];
  return { aid: recruitUp.aid, likes: recruitUp.likes, stars: starsOf(player) };
});

onWishes((player) => {
  const { aid, upid } = player.data.recruitUp;
  return offersOf(player, aid).includes(upid) ? rowsOf(Ref.ActRecruitUp).get(upid)!.heroId : [];
});

onDeed((player, deed, times) => {
  if (deed !== Deed.recruitLegend) return;
  const { recruitUp } = player.data;
  if (offersOf(player, recruitUp.aid).length > 0) recruitUp.times = (recruitUp.times ?? 0) + times;
});
