import { RechargeType } from '../../../src/base/Define';
import { Deed } from '../../../src/base/Deed';
import { DAY_S } from '../../../src/base/durations';
import { PSC } from '../../../src/base/PSC';
import { Ref } from '../../../src/base/Ref';
import { SysDefine } from '../../../src/base/SysDefine';
import { onDeed } from '../../deeds';
import { isOver, momentOfToday, secondsNow, today } from '../../gameDay';
import { on, refuse } from '../../handlers';
import { onArrival, onNewDay } from '../../moments';
import { neverAhead } from '../../neverAhead';
import { type Player, playerPart } from '../../Player';
import { Refused } from '../../refusals';
import { rowsOf } from '../../tables';
import { gain } from '../../items/bag';
import { onPaid, sells } from './recharge';

declare module '../../Player' {
  interface PlayerData {
    /** The hero who is sold for some days, with three days of rewards. */
    heroOffer: {
      /** When the offer began, in seconds; 0 before it has. */
      openTsp: number;
      bought: number;
      gains: number[];
      gainTsp: number;
    };
    /** The two offers of daily rewards: for the first purchase, and for purchases of a certain sum. */
    firstRecharge: {
      /** All that the player has ever paid, in yuan. */
      paid: number;
      offers: {
        id: number;
        /** The start of the day that unlocked it; 0 while locked. */ day: number;
        gains: number[];
      }[];
    };
  }
}

playerPart('heroOffer', () => ({ openTsp: 0, bought: 0, gains: [], gainTsp: 0 }));
playerPart('firstRecharge', () => ({
  paid: 0,
  offers: [1, 2].map((id) => ({ id, day: 0, gains: [] })),
}));
neverAhead(({ heroOffer }) => [heroOffer], 'openTsp');
neverAhead(({ firstRecharge }) => firstRecharge.offers, 'day');

// ---------------------------------------------------------------- the hero

const heroRow = () => rowsOf(Ref.FirstCharge).get(1)!;

/** The offer begins as soon as the player can see it. */
function beginHeroOffer({ data: { role, heroOffer } }: Player): boolean {
  const opensAfter = rowsOf(Ref.SystemOpen, 'system').get(SysDefine.S37)?.pass ?? Infinity;
  if (heroOffer.openTsp > 0 || role.mlineId < opensAfter) return false;
  heroOffer.openTsp = secondsNow();
  return true;
}

const tellHeroOffer = (player: Player): void => player.push(PSC.TyroInfo, player.data.heroOffer);

onArrival((player) => {
  beginHeroOffer(player);
  if (player.data.heroOffer.openTsp > 0) tellHeroOffer(player);
});
onDeed((player, deed) => {
  if (deed === Deed.pass && beginHeroOffer(player)) tellHeroOffer(player);
});

sells(RechargeType.Tyro, (player, id) => {
  const { heroOffer } = player.data;
  const row = heroRow();
  const at = heroOffer.openTsp + row.limitTime;
  if (id !== row.id || heroOffer.bought) return undefined;
  if (at <= secondsNow()) refuse(Refused.over);
  return {
    chargeId: row.chargeId,
    ends: { at, brings: [row.immediateReward, ...row.dayReward.flat()] },
    deliver() {
      heroOffer.bought = 1;
      return [row.immediateReward];
    },
    tell: () => player.push(PSC.TyroBuy, { bought: 1 }),
  };
});

on(PSC.TyroGain, (player, { index }) => {
  const { heroOffer } = player.data;
  const reward = heroRow().dayReward[index];
  if (!heroOffer.bought || !reward || index !== heroOffer.gains.length) refuse();
  if (!isOver(heroOffer.gainTsp, today())) refuse(Refused.early);
  heroOffer.gains.push(index);
  heroOffer.gainTsp = momentOfToday();
  return { index, gainTsp: heroOffer.gainTsp, adds: gain(player, reward) };
});

// ---------------------------------------------------------------- a first purchase, and many

const FIRST = 1;
const MANY = 2;

/** The state of both offers. Each day unlocks one more reward. */
function recordsOf({ data: { firstRecharge } }: Player) {
  return firstRecharge.offers.map(({ id, day, gains }) => ({
    id,
    num: day ? Math.min(Math.round((today() - day) / DAY_S) + 1, daysOf(id)) : 0,
    gains,
    aRmb: firstRecharge.paid,
  }));
}
const daysOf = (id: number): number => rowsOf(Ref.FirstCharge6).get(id)?.dayReward.length ?? 0;

const tellOffers = (player: Player): void => player.push(PSC.TyroNewInfo, { infos: recordsOf(player) });

on(PSC.TyroNewInfo, (player) => ({ infos: recordsOf(player) }));
onNewDay(tellOffers);

onPaid((player, yuan) => {
  const { firstRecharge } = player.data;
  firstRecharge.paid += yuan;
  const many = firstRecharge.offers.find(({ id }) => id === MANY)!;
  if (!many.day && firstRecharge.paid >= rowsOf(Ref.FirstCharge6).get(MANY)!.chargeNum) many.day = today();
  tellOffers(player);
});

sells(RechargeType.NewTyro, (player, id) => {
  const row = rowsOf(Ref.FirstCharge6).get(id);
  const offer = player.data.firstRecharge.offers.find((one) => one.id === FIRST)!;
  if (id !== FIRST || !row || offer.day) return undefined;
  return {
    chargeId: row.chargeId,
    deliver() {
      offer.day = today();
      return [];
    },
  };
});

on(PSC.TyroNewGain, (player, { id, index }) => {
  const record = recordsOf(player).find((one) => one.id === id);
  const reward = rowsOf(Ref.FirstCharge6).get(id)?.dayReward[index - 1];
  if (!record || !reward) refuse();
  if (index > record.num) refuse(Refused.early);
  if (record.gains.includes(index)) refuse(Refused.claimed);
  record.gains.push(index);
  return { id, gains: record.gains, adds: gain(player, reward) };
});
