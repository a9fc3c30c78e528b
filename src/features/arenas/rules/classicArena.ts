import { arenaParm } from './winScore';

const FREE_FIGHTS = 16;

/** On the last evening of a season. */
export const SETTLE_HOUR = 22;

/** Free fights a day. */
export const freeFights = (): number => arenaParm<number>(FREE_FIGHTS) ?? 0;
