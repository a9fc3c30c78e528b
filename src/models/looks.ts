import { ViewTreeMgr } from '../navigation/ViewTreeMgr';
import { GameModel } from './GameModel';

/** A head or a frame that the player owns. */
export interface Look {
  /** 1 until the player has looked at it. */
  red: number;
  /** The end in seconds of the server's time, 0 for never. */
  tsp: number;
}

const hasEnded = ({ tsp }: Look): boolean => tsp !== 0 && tsp <= GameModel.inst.MGlobal.getSecondsTime();

/** -1 for a look that the player does not own, or no longer; 0 for one without an end, else the end. */
export const ownedUntil = (look: Look | undefined): number => (!look || hasEnded(look) ? -1 : look.tsp);

export const isNew = (look: Look): boolean => look.red === 1 && !hasEnded(look);

/** The numbers of the red dots. */
const RED_KEYS = { 'head{0}': 60, 'frame{0}': 62 } as const;

export function showRed(key: keyof typeof RED_KEYS, id: number | string, isOn: boolean): void {
  ViewTreeMgr.inst.redTree.updateFormatNodeCount(RED_KEYS[key], [id], 'redOpen', isOn);
}
