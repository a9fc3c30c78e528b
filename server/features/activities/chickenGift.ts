import { CHICKEN_CHANCE } from '../../../content/tables/chickenGift';
import { ATYPE } from '../../../src/base/ATYPE';
import { RecruitType } from '../../../src/base/Define';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { pick } from '../../draws';
import { rowsOf } from '../../tables';
import { runningOf, runsActivity } from './activities';
import { gain } from '../../items/bag';
import { onDraws } from '../recruit/recruit';

runsActivity(ATYPE.ChickenGift);

onDraws((player, server, rcid, times) => {
  const [activity] = rcid === RecruitType.RT_Legend ? runningOf(player, ATYPE.ChickenGift) : [];
  const gifts = rowsOf(Ref.ChickenGift).get(activity?.act ?? 0)?.show;
  if (!gifts) return;
  const lucky = Array.from({ length: times }).filter(() => 100 * server.random() < CHICKEN_CHANCE);
  const brought = lucky.map(() => pick(gifts, server.random()));
  if (brought.length > 0) player.push(PSC.chickenGift, { adds: gain(player, brought) });
});
