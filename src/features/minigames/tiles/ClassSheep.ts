import type { Point } from '../../../engine';
import { DataList } from '../../../framework/containers/DataList';
import { DataQueue } from '../../../framework/containers/DataQueue';
import { ePoolType, type PoolObject } from '../../../framework/containers/PoolManager';
import { removeFirst } from '../../../framework/containers/removeFirst';
import { UtilLog } from '../../../framework/common/UtilLog';
import { GameModel } from '../../../models/GameModel';
import {
  type eSheepCellAnim,
  eSheepCellPosType,
  eSheepGenCellType,
  SHEEP_REFRESH_MIN_CELL_COUNT,
} from './DefineSheep';

/** A tile of the board or the tray. */
export class DataSheepCell implements PoolObject {
  /** Counted from 0 in the order of creation. */
  id = 0;
  /** Kind of tile; three tiles of the same kind are cleared together. */
  cellType = 0;
  genCellType = eSheepGenCellType.Normal;
  col = 0;
  /** Counted from 1. */
  row = 0;
  /** Layer of the board; 0 is the lowest. */
  layer = 0;
  /** For a tile in a stack: the layer of the map that gives the stack's position. */
  stackRenderLayer = 0;
  /** Ids of the areas that contain the tile's corners. */
  areaIds: number[] = [];
  posType = eSheepCellPosType.Grid;
  /** Moves that the tile still has to make. */
  readonly cellAnimQueue = new DataQueue<eSheepCellAnim>();
  /** Place in the tray, from 0. */
  pushQueueIndex = 0;
  /** Place among the three tiles that are cleared together, from 0 at the left. */
  destoryIndex = 0;
  /** True while the tile moves. */
  isRunning = false;

  reset(): void {
    this.areaIds = [];
    this.cellAnimQueue.clear();
    this.posType = eSheepCellPosType.Grid;
    this.isRunning = false;
  }

  getPoolId(): number {
    return ePoolType.DataSheepCell;
  }
}

/** A square of the screen, with the tiles that have a corner in it. */
export class DataSheepArea {
  readonly cellIdList: number[] = [];

  constructor(
    readonly col: number,
    readonly row: number,
    readonly id: number,
  ) {}
}

/** Areas are numbered by row and column; this is the distance between rows. */
const ROW_IDS = 1000;

/** Index of the board's tiles, by id and by position on the screen. */
export class DataSheepMap {
  readonly singleAreaWidth = 90;
  readonly singleAreaHeight = 90;
  /** Size of the indexed field, whose centre is the middle of the screen. */
  readonly maxAreaWidth = 3000;
  readonly maxAreaHeight = 3000;
  /** All tiles of the board, without those in the tray. */
  readonly idToCell = new Map<number, DataSheepCell>();
  readonly idToArea = new Map<number, DataSheepArea>();
  /** Ids of tiles that must check again whether they are covered. */
  readonly influenceSet = new DataQueue<number>();
  private readonly areaIdsSet = new Set<number>();

  constructor(
    readonly tileWidth: number,
    readonly tileHeight: number,
  ) {}

  /**
   * Registers a tile by the position of its lower left corner; `influence` has its neighbours checked again.
   */
  addSheepCellInArea(cell: DataSheepCell, x: number, y: number, influence: boolean): void {
    this.removeSheepCellInArea(cell, influence);
    for (const cornerY of [y, y + this.tileHeight])
      for (const cornerX of [x, x + this.tileWidth]) this.register(cell, { x: cornerX, y: cornerY });
    if (influence) this.checkAddInfluenceCells(cell);
  }

  removeSheepCellInArea(cell: DataSheepCell, influence: boolean): void {
    if (influence) this.checkAddInfluenceCells(cell);
    for (const id of cell.areaIds) removeFirst(this.idToArea.get(id)?.cellIdList ?? [], cell.id);
    cell.areaIds = [];
  }

  /** Has the tile's neighbours check whether they are covered; with few tiles left, all tiles check. */
  checkAddInfluenceCells(cell: DataSheepCell): void {
    const { influenceSet, idToCell, areaIdsSet } = this;
    if (idToCell.size < SHEEP_REFRESH_MIN_CELL_COUNT) {
      influenceSet.clear();
      for (const id of idToCell.keys()) influenceSet.push(id);
      return;
    }
    areaIdsSet.clear();
    for (const id of cell.areaIds) areaIdsSet.add(id);
    for (const id of areaIdsSet)
      for (const near of this.idToArea.get(id)!.cellIdList) influenceSet.push(near);
  }

  /** Whether another tile covers this one. */
  IsBlock(cell: DataSheepCell, log: boolean): boolean {
    const { MSheep } = GameModel.inst;
    for (const areaId of cell.areaIds)
      for (const id of this.idToArea.get(areaId)?.cellIdList ?? []) {
        const other = this.idToCell.get(id);
        if (!other || other === cell || other.layer <= cell.layer) continue;
        if (!MSheep.isCover(cell, other.col, other.row, other.layer)) continue;
        if (log) UtilLog.Log(`tile ${cell.id} lies under tile ${other.id}`);
        return true;
      }
    return false;
  }

  /** Column and row of the area at a position; null left of or below the field. */
  getAreaCellPosByWorldPos({ x, y }: Point): { col: number; row: number } | null {
    const [right, up] = [x + this.maxAreaWidth / 2, y + this.maxAreaHeight / 2];
    if (right < 0 || up < 0) {
      UtilLog.LogError(`error ${x} ${y}`);
      return null;
    }
    return { col: Math.floor(right / this.singleAreaWidth), row: Math.floor(up / this.singleAreaHeight) };
  }

  getAreaId(col: number, row: number): number {
    return ROW_IDS * row + col;
  }

  clearArea(): void {
    this.idToArea.clear();
    for (const cell of this.idToCell.values()) cell.areaIds = [];
  }

  clear(): void {
    this.clearArea();
    this.idToCell.clear();
    this.influenceSet.clear();
  }

  private register(cell: DataSheepCell, corner: Point): void {
    const place = this.getAreaCellPosByWorldPos(corner);
    if (place === null) return;
    const id = this.getAreaId(place.col, place.row);
    const area = this.idToArea.get(id) ?? new DataSheepArea(place.col, place.row, id);
    this.idToArea.set(id, area);
    area.cellIdList.push(cell.id);
    cell.areaIds.push(id);
  }
}

/** A group of tiles that share `maxType` kinds. */
export class DataGen {
  private readonly cells = new DataList<DataSheepCell>();

  constructor(readonly maxType: number) {}

  get count(): number {
    return this.cells.count;
  }

  addCell(cell: DataSheepCell): void {
    this.cells.add(cell);
  }

  random(): void {
    this.cells.random();
  }

  /** Takes the last one out. */
  getCell(): DataSheepCell | undefined {
    const last = this.cells.getLast();
    this.cells.removeAt(this.count - 1);
    return last;
  }

  toArray(): DataSheepCell[] {
    return this.cells.toArray();
  }

  /** Replaces the tiles by the same ones in another order. */
  arrange(cells: readonly DataSheepCell[]): void {
    this.cells.clear();
    this.cells.addRange(cells);
  }
}
