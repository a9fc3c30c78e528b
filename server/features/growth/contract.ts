import { ATYPE } from '../../../src/base/ATYPE';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { leastStar } from '../../../src/features/growth/rules/contract';
import type { Rec } from '../../../src/net/schema/fields';
import { on, refuse } from '../../handlers';
import { onArrival } from '../../moments';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { rowsOf } from '../../tables';
import { onActivityOver, requireActivity, runsActivity } from '../activities/activities';
import { addHero, changeHero, checkRoom, heroes, letGo, nextEid, onHeroChanged } from '../heroes/heroes';

type Former = Rec<'HeroStar'>;

declare module '../../Player' {
  interface PlayerData {
    contract: {
      aid: number;
      /** Ids of the player's own hero and of the guest who came for him; 0 for none. */
      ohero: number;
      chero: number;
      /** Both as they were at the end, until the client has heard of it. */
      over: { ohero: Former; chero: Former } | null;
    };
  }
}

playerPart('contract', () => ({ aid: 0, ohero: 0, chero: 0, over: null }));

runsActivity(ATYPE.heroContract);

/** Whether a hero has come by a contract: he grows with the player's own one and leaves when it ends. */
export const isGuest = ({ view: { contract } }: Player, eid: number): boolean =>
  eid > 0 && eid === contract.chero;
/** Whether a hero is one of the two in a contract. */
export const isBound = (player: Player, eid: number): boolean =>
  isGuest(player, eid) || (eid > 0 && eid === player.view.contract.ohero);

const infoOf = ({ data: { contract } }: Player, aid: number) =>
  contract.aid === aid ? { aid, ohero: contract.ohero, chero: contract.chero } : { aid, ohero: 0, chero: 0 };

on(PSC.HeroContractInfo, (player, { aid }) => infoOf(player, aid));

on(PSC.HeroContractSign, (player, { aid, ohero }) => {
  const { config } = requireActivity(player, ATYPE.heroContract, aid);
  const guest = rowsOf(Ref.heroContract, 'act').get(Number(config))?.hero[1];
  const host = heroes.get(player, ohero);
  if (!guest || !host || host.star < leastStar()) refuse();
  const { contract } = player.data;
  if (contract.chero) refuse(Refused.usedUp);
  checkRoom(player, 1);
  // The contract comes first: otherwise the altar would take the guest for one of the player's own heroes when he joins.
  Object.assign(contract, { aid, ohero, chero: nextEid(player) });
  addHero(player, guest, host.star, host.lv);
  return infoOf(player, aid);
});

/** The guest gets the level and the stars of the player's hero. */
onHeroChanged((player, { eid, lv, star }) => {
  const { ohero, chero } = player.data.contract;
  const guest = eid === ohero ? heroes.get(player, chero) : undefined;
  if (guest && (guest.lv !== lv || guest.star !== star)) changeHero(player, { ...guest, lv, star });
});

const formerOf = (player: Player, eid: number): Former => {
  const { id = 0, star = 0 } = heroes.get(player, eid) ?? {};
  return { id, star };
};

onActivityOver(ATYPE.heroContract, (player, { aid }) => {
  const { contract } = player.data;
  const { ohero, chero } = contract;
  if (contract.aid !== aid || !chero) return;
  contract.over = { ohero: formerOf(player, ohero), chero: formerOf(player, chero) };
  Object.assign(contract, { ohero: 0, chero: 0 });
  letGo(player, chero);
  player.push(PSC.HeroContractEnd, contract.over);
});

onArrival((player) => {
  const { over } = player.data.contract;
  if (over) player.push(PSC.HeroContractEnd, over);
});

on(PSC.HeroContractConfirm, ({ data: { contract } }) => void (contract.over = null));
