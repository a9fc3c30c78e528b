import type { Asset } from '../../base/tables';
import type { Point } from '../../engine';
import type { AssetInfo } from './AssetInfo';

/** What the `Dialog` screen is opened with. */
export interface Dialog {
  content: string;
  title?: string;
  /** Cancel stands beside confirm. */
  isDoubleBtn?: boolean;
  confirmBtnDes?: string;
  cancelBtnDes?: string;
  /** A tap beside it closes it, unless this is false. */
  canEmptyClose?: boolean;
  showClose?: boolean;
  confirmBtnCb?: () => void;
  cancelBtnCb?: () => void;
  /** Hears how it was closed: 0 by confirm, 1 by cancel, 2 otherwise. */
  onCloseCb?: (how: number) => void;
}

/** What the `NetError` screen is opened with. */
export interface NetError {
  /** 0: it is over. 1: the player may try again. 2: the client is trying. */
  state: 0 | 1 | 2;
  dec: string;
  /** Of the retry button. */
  confirmCB?: () => void;
  /** Of the exit button, which also closes the screen. */
  cancelCB?: () => void;
}

/** What the screens to use or sell an item are opened with. */
export interface BagInfo {
  /** Its `num` is what the player owns. */
  resInfo: AssetInfo;
  /** What one use gives; an empty list shows no preview, nothing at all means that the item is sold. */
  useAndGetReward?: Asset | null;
  /** For one that is sold. */
  saleAndGetReward?: Asset | null;
  /** How many one use takes; 1 unless given. */
  costRate?: number;
  /** From the item's row. */
  param?: unknown;
  /** Gets the chosen count, in place of what the screen would do. */
  onClickConfirm?: (count: number) => void;
}

/** What the `FlyIcon` screen is opened with. */
export interface FlyIcon {
  flys: readonly {
    info: AssetInfo;
    /** In the world; without it the icon starts where the prefab has it. */
    startWorldPos?: Point;
    endWorldPos: Point;
  }[];
}
