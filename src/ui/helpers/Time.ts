import { millisecondsNow } from '../../models/serverClock';
import { serverMoment } from './serverMoment';

export * from '../../framework/common/timeTexts';

/** The last midnight of the server, in milliseconds. */
export const getServerZeroTime = (): number => serverMoment(millisecondsNow(), 0);

/** 22:00 of the server's day, in milliseconds. */
export const getServer22Time = (): number => serverMoment(millisecondsNow(), 22);
