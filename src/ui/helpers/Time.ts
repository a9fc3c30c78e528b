import { millisecondsNow } from '../../models/serverClock';
import { serverMoment } from './serverMoment';

export * from '../../framework/common/timeTexts';

/** The last midnight in the server's time zone, in milliseconds. */
export const getServerZeroTime = (): number => serverMoment(millisecondsNow(), 0);

/** 22:00 today in the server's time zone, in milliseconds. */
export const getServer22Time = (): number => serverMoment(millisecondsNow(), 22);
