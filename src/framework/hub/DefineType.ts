import type { Asset } from '../../base/tables';
import type { Point } from '../../engine';
import type { AssetInfo } from './AssetInfo';

/** What the `Dialog` screen is opened with. */
export interface Dialog {
  content: string;
  title?: string;
  /** Shows a cancel button beside the confirm button. */
  isDoubleBtn?: boolean;
  confirmBtnDes?: string;
  cancelBtnDes?: string;
  /** A tap outside closes the dialog, unless this is false. */
  canEmptyClose?: boolean;
  showClose?: boolean;
  confirmBtnCb?: () => void;
  cancelBtnCb?: () => void;
  /** Called with how the dialog was closed: 0 by confirm, 1 by cancel, 2 otherwise. */
  onCloseCb?: (how: number) => void;
}

/** What the `NetError` screen is opened with. */
export interface NetError {
  /** 0: the connection has ended. 1: the player may try again. 2: the client is trying again. */
  state: 0 | 1 | 2;
  dec: string;
  /** Called by the retry button. */
  confirmCB?: () => void;
  /** Called by the exit button, which also closes the screen. */
  cancelCB?: () => void;
}

/** What the screens to use or sell an item are opened with. */
export interface BagInfo {
  /** Its `num` is what the player owns. */
  resInfo: AssetInfo;
  /** What one use gives. An empty list shows no preview. If it is missing, the item is sold instead of used. */
  useAndGetReward?: Asset | null;
  /** What the player gets for selling one. */
  saleAndGetReward?: Asset | null;
  /** How many one use takes; 1 unless given. */
  costRate?: number;
  /** The parameter from the item's row. */
  param?: unknown;
  /** Called with the chosen count, instead of the screen's usual action. */
  onClickConfirm?: (count: number) => void;
}

/** What the `FlyIcon` screen is opened with. */
export interface FlyIcon {
  flys: readonly {
    info: AssetInfo;
    /** World position. Without it the icon starts at its place in the prefab. */
    startWorldPos?: Point;
    endWorldPos: Point;
  }[];
}
