/** The tools; lists of tools are in this order. */
export enum eSheepProp {
  /** Puts three tiles of the tray aside. */
  moveOut = 0,
  /** Puts the last tile of the tray back. */
  back = 1,
  /** Completes three of a kind. */
  match = 2,
  /** Lets the tiles of the board change places. */
  shuffle = 3,
}

/** How a tile moves. */
export enum eSheepCellAnim {
  null = 0,
  /** From the board into the tray. */
  GridMoveQueue = 1,
  /** From the tray to a place of the board. */
  Back = 2,
  Destory = 3,
  Shuffle = 4,
  /** The last tile of a shuffle. */
  ShuffleEnd = 5,
  /** Pulled into the tray by a tool. */
  DirectMatch = 6,
  /** To another place of the tray. */
  QueueToQueue = 7,
}

export enum eSheepCellPosType {
  /** On the board, or put aside. */
  Grid = 0,
  /** In the tray. */
  PushQueue = 1,
}

export enum eSheepGenCellType {
  Normal = 0,
  /** Lies in a stack, of which only the top is seen. */
  Stack = 1,
  /** Put aside by a tool. */
  ExtraStackMap = 2,
}

export enum eSheepState {
  /** The board is not there yet. */
  null = 0,
  running = 1,
  end = 2,
}

/** Commands a frame, and tiles that look anew whether they are free. */
export const SHEEP_FOR_MAX = 100;
/** With fewer tiles all of them look after each change. */
export const SHEEP_REFRESH_MIN_CELL_COUNT = 50;

// Seconds.
/** Three of a kind part, and then meet. */
export const SHEEP_DESTORY_1 = 0.1;
export const SHEEP_DESTORY_2 = 0.2;
export const SHEEP_BACK_MOVE_TIME = 0.2;
export const SHEEP_QUEUE_MOVE_QUEUE_TIME = 0.1;
export const SHEEP_GRID_MOVE_QUEUE_TIME = 0.3;
export const SHEEP_SHUFFLE_TIME = 0.26;

/** Tints of a tile that can be taken, and of one that lies under others. */
export const SHEEP_COLOR_SHOW = '#FFFFFF';
export const SHEEP_COLOR_HIDE = '#A39898';

/** Pictures of the carnival's boxes, in the order of their rows. */
export const BOX_ICON = ['daoju_41', 'daoju_43', 'daoju_45', 'daoju_46', 'daoju_47'] as const;

/** Tells in the log what lies on a tile that was pressed in vain. */
export const IS_SHEEP_DEBUG: boolean = false;

/** Places of the tray. */
export const TRAY_PLACES = 7;
export const TRIPLE = 3;
