import { GameModel } from './GameModel';

/** Now by the server's clock, which all rules of the game that hang on time read: in whole seconds. */
export const secondsNow = (): number => GameModel.inst.MGlobal.getSecondsTime();

/** The same in milliseconds. */
export const millisecondsNow = (): number => GameModel.inst.MGlobal.getServerTime();
