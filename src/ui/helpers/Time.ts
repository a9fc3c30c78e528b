import { GameModel } from '../../models/GameModel';
import { serverMoment } from './serverMoment';

export * from '../../framework/common/timeTexts';

/** The last midnight of the server, in milliseconds. */
export const getServerZeroTime = (): number => serverMoment(GameModel.inst.MGlobal.getServerTime(), 0);

/** 22:00 of the server's day, in milliseconds. */
export const getServer22Time = (): number => serverMoment(GameModel.inst.MGlobal.getServerTime(), 22);
