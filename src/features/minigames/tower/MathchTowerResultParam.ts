/** The player's choice after a level. */
export enum AfterLevel {
  leave = 0,
  next = 1,
  again = 2,
}

export interface MathchTowerResultParam {
  win: boolean;
  /** After a victory: name and amount of the reward, and the time needed. */
  resName?: string;
  resNum?: number;
  time?: string;
  func: (choice: AfterLevel) => void;
}
