import { CARD_DAYS, pCardType, RechargeType } from '../../../src/base/Define';
import { DAY_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import type { Asset, TeQuanRow } from '../../../src/base/tables';
import { secondsNow, today } from '../../gameDay';
import { on } from '../../handlers';
import { onNewDay } from '../../moments';
import { type Player, playerPart } from '../../Player';
import { rowsOf } from '../../tables';
import { gain, timesOf } from '../../items/bag';
import { sells } from './recharge';

/** A card that gives a reward each day. */
interface Card {
  /** When the card ends, in seconds; 0 if the player never had one. */
  end: number;
  /** Daily rewards that are still to come. */
  left: number;
  /** The start of the last day that was paid. */
  day: number;
}

declare module '../../Player' {
  interface PlayerData {
    cards: { week: Card; month: Card };
  }
}

const unknown = (): Card => ({ end: 0, left: 0, day: 0 });
playerPart('cards', () => ({ week: unknown(), month: unknown() }));

const infoOf = ({ data: { recharge, cards } }: Player) => ({
  pCardHang: recharge.pCardHang,
  pCard7: cards.week.end,
  pCard30: cards.month.end,
});

// ---------------------------------------------------------------- what a day brings

/** Start of the last day that was paid, in seconds. Becomes today if the clock stood ahead then. */
const paidUntil = (card: Card): number => (card.day = Math.min(card.day, today()));

/** Takes the daily rewards owed since the last time, including those for days on which the player was away. */
function due(card: Card, row: TeQuanRow | undefined): Asset[] {
  const days = Math.min(card.left, Math.round((today() - paidUntil(card)) / DAY_S));
  if (days === 0 || !row) return [];
  card.left -= days;
  card.day = today();
  return row.dayReward.map((asset) => timesOf(asset, days));
}

function payCards(player: Player): void {
  const { week, month } = player.data.cards;
  const rows = rowsOf(Ref.TeQuan);
  const rewards = [...due(week, rows.get(pCardType.Day7)), ...due(month, rows.get(pCardType.Day30))];
  if (rewards.length > 0) player.push(PSC.RechargeReward, { rewards: gain(player, rewards) });
}

on(PSC.pCardInfo, (player) => {
  payCards(player);
  return infoOf(player);
});
onNewDay(payCards);

// ---------------------------------------------------------------- purchases

function extend(card: Card, days: number): void {
  card.end = Math.max(card.end, secondsNow()) + days * DAY_S;
  // The day of the purchase counts as the first one, unless it is already paid.
  if (card.left === 0) card.day = Math.max(paidUntil(card), today() - DAY_S);
  card.left += days;
}

/** Whether a card can be bought now: the first one of thirty days has a price, and so a row, of its own. */
function isSold({ data: { cards } }: Player, kind: number): boolean {
  if (kind === pCardType.Day30) return cards.month.end > 0;
  if (kind === pCardType.Day30Half) return cards.month.end === 0;
  return true;
}

sells(RechargeType.pCard, (player, kind) => {
  const row = rowsOf(Ref.TeQuan).get(kind);
  if (!row || !isSold(player, kind)) return undefined;
  const { recharge, cards } = player.data;
  return {
    chargeId: row.chargeId,
    deliver() {
      const days = CARD_DAYS[row.id as pCardType];
      if (kind === pCardType.HangUp) {
        recharge.pCardHang = Math.max(recharge.pCardHang, secondsNow()) + days * DAY_S;
        return row.reward;
      }
      const card = kind === pCardType.Day7 ? cards.week : cards.month;
      extend(card, days);
      return [...row.reward, ...due(card, row)];
    },
    tell: () => player.push(PSC.pCardInfo, infoOf(player)),
  };
});
