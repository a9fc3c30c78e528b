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

/** Chance that a draw brings a gift as well. */
const CHANCE = 0.05;

onDraws((player, server, rcid, times) => {
  const [activity] = rcid === RecruitType.RT_Legend ? runningOf(player, ATYPE.ChickenGift) : [];
  const gifts = rowsOf(Ref.ChickenGift).get(activity?.act ?? 0)?.show;
  if (!gifts) return;
  const lucky = Array.from({ length: times }).filter(() => server.random() < CHANCE);
  const brought = lucky.map(() => pick(gifts, server.random()));
  if (brought.length > 0) player.push(PSC.chickenGift, { adds: gain(player, brought) });
});
