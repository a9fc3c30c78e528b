import type { Rec } from '../../net/schema/fields';

/** What waits on a tile. */
export enum MazeEventType {
  Start = 1,
  /** One of three finds for the way. */
  Equip = 2,
  /** One of three partners. */
  Camp = 3,
  Box = 4,
  Shop = 5,
  /** It may sleep on something. */
  Dragon = 6,
  Roadblock = 7,
  Sentry = 8,
  Boss = 9,
  Material1 = 10,
  Material2 = 11,
  Material3 = 12,
}

export enum MazeLifeType {
  Jade = 1,
  Tmap = 2,
  Shield = 3,
}

/** What a tile is to the player where he stands. */
export enum MazeGridStatus {
  /** He can step on it, or has still to settle what he found there. */
  Normal = 0,
  Pass = 1,
  /** Out of reach for good. */
  Miss = 2,
  /** Beyond the next row. */
  Stop = 3,
}

/** The looks of a tile. */
export enum GridLook {
  plain = 0,
  shown = 1,
  hidden = 2,
}

/** A look at a tile: what it offers. */
export interface MazeEventInfo {
  adds?: readonly Rec<'AssetItem'>[];
  equips?: readonly number[];
  heros?: readonly Rec<'HeroBrief'>[];
  shops?: Rec<'GoodsRecord'>[];
  team?: readonly number[];
}

/** What the dialogs of events open with. */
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
