import type { Rec } from '../../net/schema/fields';
import { MazeEventType } from './rules/mazes';

export { MazeEventType };

export enum MazeLifeType {
  Jade = 1,
  Tmap = 2,
  Shield = 3,
}

/** How the player can reach a tile. */
export enum MazeGridStatus {
  /** The player can step on the tile, or stands on it with its event still open. */
  Normal = 0,
  Pass = 1,
  /** The player has passed the tile's row elsewhere and can no longer reach it. */
  Miss = 2,
  /** The tile lies beyond the next row. */
  Stop = 3,
}

/** The looks of a tile. */
export enum GridLook {
  plain = 0,
  shown = 1,
  hidden = 2,
}

/** What a tile offers, as the server tells it. */
export interface MazeEventInfo {
  adds?: readonly Rec<'AssetItem'>[];
  equips?: readonly number[];
  heros?: readonly Rec<'HeroBrief'>[];
  shops?: Rec<'GoodsRecord'>[];
  team?: readonly number[];
}

/** Parameter of the dialogs of events. */
export interface MazeEventParam<Data> {
  coordinate: number;
  eventData: Data;
}

const MATERIALS: Readonly<Partial<Record<MazeEventType, MazeLifeType>>> = {
  [MazeEventType.Material1]: MazeLifeType.Jade,
  [MazeEventType.Material2]: MazeLifeType.Tmap,
  [MazeEventType.Material3]: MazeLifeType.Shield,
};
export const isMaterial = (type: MazeEventType): boolean => MATERIALS[type] !== undefined;
