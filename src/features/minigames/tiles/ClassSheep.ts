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

/** A tile. */
export class DataSheepCell implements PoolObject {
  /** From 0 on, in the order in which they were made. */
  id = 0;
  /** Its kind: three of one are cleared. */
  cellType = 0;
  genCellType = eSheepGenCellType.Normal;
  col = 0;
  /** From 1 on. */
  row = 0;
  /** 0 lies at the bottom. */
  layer = 0;
  /** Of a tile in a stack: the layer of the map that says where the stack stands. */
  stackRenderLayer = 0;
  /** The areas in which its corners lie. */
  areaIds: number[] = [];
  posType = eSheepCellPosType.Grid;
  /** Moves that are still to come. */
  readonly cellAnimQueue = new DataQueue<eSheepCellAnim>();
  /** Its place in the tray. */
  pushQueueIndex = 0;
  /** Among three that are cleared, from the left. */
  destoryIndex = 0;
  /** It moves. */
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

/** Areas in a row have numbers that follow each other. */
const ROW_IDS = 1000;

/** Finds the tiles of a board: by id, and by where they are seen. */
export class DataSheepMap {
  readonly singleAreaWidth = 90;
  readonly singleAreaHeight = 90;
  /** The field is as large around the middle of the screen. */
  readonly maxAreaWidth = 3000;
  readonly maxAreaHeight = 3000;
  /** All but those in the tray. */
  readonly idToCell = new Map<number, DataSheepCell>();
  readonly idToArea = new Map<number, DataSheepArea>();
  /** Tiles that must look anew whether they are free. */
  readonly influenceSet = new DataQueue<number>();
  private readonly areaIdsSet = new Set<number>();

  constructor(
    readonly tileWidth: number,
    readonly tileHeight: number,
  ) {}

  /** Registers a tile whose lower left corner is there. `influence`: those around it look anew. */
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

  /** Those around a tile look anew; when few are left, all do. */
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

  /** Whether another tile lies on it. */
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

  /** The column and row of the area at a place; null outside of the field. */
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

/** Tiles that share so many kinds. */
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

  /** Puts the same tiles into another order. */
  arrange(cells: readonly DataSheepCell[]): void {
    this.cells.clear();
    this.cells.addRange(cells);
  }
}
