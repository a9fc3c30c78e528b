/** The tools, in the order used by all lists of tools. */
export enum eSheepProp {
  /** Puts three tiles of the tray aside. */
  moveOut = 0,
  /** Puts the last tile of the tray back. */
  back = 1,
  /** Completes three of a kind in the tray. */
  match = 2,
  /** Swaps tiles of the board. */
  shuffle = 3,
}

/** Moves of a tile. */
export enum eSheepCellAnim {
  null = 0,
  /** From the board into the tray. */
  GridMoveQueue = 1,
  /** From the tray to a place on the board. */
  Back = 2,
  Destory = 3,
  Shuffle = 4,
  /** The last tile of a shuffle; checks the whole board afterwards. */
  ShuffleEnd = 5,
  /** Pulled into the tray by the match tool. */
  DirectMatch = 6,
  /** To another place in the tray. */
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
  /** In a stack, of which only the top tile can be seen. */
  Stack = 1,
  /** Put aside by a tool. */
  ExtraStackMap = 2,
}

export enum eSheepState {
  /** The board is not ready. */
  null = 0,
  running = 1,
  end = 2,
}

/** Most commands run in a frame, and most tiles checked for being covered in a frame. */
export const SHEEP_FOR_MAX = 100;
/** With fewer tiles on the board, all of them are checked after each change. */
export const SHEEP_REFRESH_MIN_CELL_COUNT = 50;

// Times in seconds.
/** Cleared tiles first move apart, and then meet. */
export const SHEEP_DESTORY_1 = 0.1;
export const SHEEP_DESTORY_2 = 0.2;
export const SHEEP_BACK_MOVE_TIME = 0.2;
export const SHEEP_QUEUE_MOVE_QUEUE_TIME = 0.1;
export const SHEEP_GRID_MOVE_QUEUE_TIME = 0.3;
export const SHEEP_SHUFFLE_TIME = 0.26;

/** Tints of a free tile and of a covered one. */
export const SHEEP_COLOR_SHOW = '#FFFFFF';
export const SHEEP_COLOR_HIDE = '#A39898';

/** Pictures of the carnival's boxes, in the order of their rows. */
export const BOX_ICON = ['daoju_41', 'daoju_43', 'daoju_45', 'daoju_46', 'daoju_47'] as const;

/** Logs which tile covers one that was tapped in vain. */
export const IS_SHEEP_DEBUG: boolean = false;

/** Number of places in the tray. */
export const TRAY_PLACES = 7;
export const TRIPLE = 3;
