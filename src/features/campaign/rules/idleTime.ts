import { ConfigEnum } from '../../../base/ConfigEnum';
import { pCardType } from '../../../base/Define';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { Asset, PassId } from '../../../base/tables';

/** Tables tell what so many seconds bring. */
export const IDLE_STEP = 10;

const passRow = (pass: PassId) => RefData.getRefDic(Ref.MLineMission)?.get(pass);

/** Seconds of idle time to claim: there is none before the first win, and it does not pile up for ever. */
export function idleSeconds(pass: PassId, since: number, now: number): number {
  const [most = 0] = RefData.getParm(ConfigEnum.HandUpTimeMax) ?? [];
  return pass === 0 ? 0 : Math.min(Math.max(0, Math.floor(now - since)), most);
}

/** What so many seconds bring somebody whose last pass was this one. */
export function idleOutput(pass: PassId, seconds: number): Asset[] {
  const steps = Math.floor(seconds / IDLE_STEP);
  return (passRow(pass)?.hang_reward ?? []).map((asset) => asset.with(-1, asset.at(-1)! * steps) as Asset);
}

/** A day's task pays some of a kind as idle time of the pass where the player woke up, beside its own amount. */
export function taskOutput(pass: PassId, kind: number, base: number): number {
  const seconds = passRow(pass)?.hang_time.find(([proId]) => proId === kind)?.[1] ?? 0;
  const output = idleOutput(pass, seconds).find(([proId]) => proId === kind);
  return base + (output?.at(-1) ?? 0);
}

/** How often idle time can still be sped up today, and for what. */
export interface SpeedUps {
  /** With diamonds, or for free with the card. */
  used: number;
  limit: number;
  isFree: boolean;
  freeLeft: number;
  paidLeft: number;
  /** Of the next one; nothing while it is free. */
  cost?: Asset;
}

function priceOf(times: number): Asset | undefined {
  const ladder = RefData.getParm(ConfigEnum.MLineDiaSpeedCost) ?? [];
  return ladder[Math.min(times, ladder.length - 1)]?.[0];
}

/** From how often the player has paid today without the idle card, and how often he has used it with the card. */
export function speedUpsOf(paid: number, withCard: number, hasCard: boolean): SpeedUps {
  const most = RefData.getParm(ConfigEnum.MLineDiaSpeed) ?? 0;
  if (!hasCard) {
    const cost = priceOf(Math.min(paid, most - 1));
    return { used: paid, limit: most, isFree: false, freeLeft: 0, paidLeft: most - paid, cost };
  }
  const { speedUpFree = 0, speedUpPay = 0 } = RefData.getRefDic(Ref.TeQuan)?.get(pCardType.HangUp) ?? {};
  const beyond = Math.max(0, withCard - speedUpFree);
  const isFree = withCard < speedUpFree;
  return {
    used: withCard,
    limit: speedUpFree + speedUpPay + most - paid,
    isFree,
    freeLeft: Math.max(0, speedUpFree - withCard),
    paidLeft: speedUpPay - beyond + most - paid,
    cost: isFree ? undefined : priceOf(paid + beyond),
  };
}
