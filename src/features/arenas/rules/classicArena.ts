import { arenaParm } from './winScore';

const FREE_FIGHTS = 16;

/** The hour at which a season ends on its last day. */
export const SETTLE_HOUR = 22;

/** Free fights a day. */
export const freeFights = (): number => arenaParm<number>(FREE_FIGHTS) ?? 0;
