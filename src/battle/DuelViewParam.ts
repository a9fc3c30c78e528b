import type { XiaoData } from '../match3/board/XTool';
import type { BattleDocument } from './BattleDocument';

/** Opens the battle screen: `addEntityToStage(DuelView, param)`. */
export interface DuelViewParam {
  duelParams?: BattleDocument;
  /** Reports that are shown one after the other, in place of `duelParams`. */
  duelParamsAry?: BattleDocument[];
  /** The board that decides the battle; without one the battle starts by itself. */
  xiaoData?: XiaoData | null;
  /** The mode's own: the pass of the campaign and the abyss, a record elsewhere. */
  customData?: any;
  replay?: boolean;
  /** The sides of the (last) report were swapped, so that the player attacks. */
  isTurn?: boolean;
}

/** What opens a fight on a board. */
export type DuelInput = DuelViewParam & { duelParams: BattleDocument };
