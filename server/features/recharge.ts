import { pCardType, RechargeType } from '../../src/base/Define';
import { PSC } from '../../src/base/PSC';
import { Ref } from '../../src/base/Ref';
import { on, Refusal } from '../handlers';
import { type Player, playerPart } from '../Player';
import { Refused } from '../refusals';
import { rowsOf } from '../tables';
import { gain } from './bag';

declare module '../Player' {
  interface PlayerData {
    recharge: {
      /** What is being paid for. */
      order: { id: string; ctype: number; cid: number } | null;
      /** The end of the idle card, in seconds. */
      pCardHang: number;
    };
  }
}

playerPart('recharge', () => ({ order: null, pCardHang: 0 }));

const MONTH = 30 * 86_400;

const cardsOf = ({ data: { recharge } }: Player) => ({
  pCardHang: recharge.pCardHang,
  pCard7: 0,
  pCard30: 0,
});

on(PSC.pCardInfo, cardsOf);

on(PSC.CheckRecharge, (player, { ctype, cid }, server) => {
  if (ctype !== RechargeType.pCard || cid !== pCardType.HangUp) throw new Refusal(Refused.invalid);
  const order = { id: `${player.id}-${Math.floor(server.now())}`, ctype, cid };
  player.data.recharge.order = order;
  return { orderId: order.id };
});

on(PSC.CancleRecharge, ({ data: { recharge } }, { orderId }) => {
  if (recharge.order?.id === orderId) recharge.order = null;
});

/** Here nobody asks for money: the order itself counts, once. */
on(PSC.Recharge, (player, { orderId }, server) => {
  const { recharge } = player.data;
  const card = recharge.order && rowsOf(Ref.TeQuan).get(recharge.order.cid);
  if (!card || recharge.order?.id !== orderId) throw new Refusal(Refused.invalid);
  recharge.order = null;
  recharge.pCardHang = Math.max(recharge.pCardHang, Math.floor(server.now() / 1000)) + MONTH;
  player.push(PSC.pCardInfo, cardsOf(player));
  player.push(PSC.RechargeReward, { rewards: gain(player, card.reward) });
});
