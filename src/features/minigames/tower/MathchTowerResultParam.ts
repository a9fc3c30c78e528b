/** What a player does after a level. */
export enum AfterLevel {
  leave = 0,
  next = 1,
  again = 2,
}

export interface MathchTowerResultParam {
  win: boolean;
  /** What it has brought, and how long it took. */
  resName?: string;
  resNum?: number;
  time?: string;
  func: (choice: AfterLevel) => void;
}
