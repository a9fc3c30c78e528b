import { HAIR } from '../../engine';
import { LOG } from '../../base/LOG';
import { regClassNameSign } from './classSigns';
import { EcsEvent } from './EcsEvent';
import type { Entity } from './Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from './isGone';
import { SystemOrder } from './SystemOrder';
import { UpdateSystem } from './UpdateSystem';

interface Cell {
  callback: () => void;
  interval: number;
  /** Number of calls after the first one; -1 for no end. */
  repeat: number;
  delay: number;
  runedTime: number;
  runedCnt: number;
  /** True when the timer is to be removed at the end of the next update. */
  isMarked: boolean;
}

/** Runs the timers that screens set through `Tick`. */
@regClassNameSign('ScheduleSystem')
export class ScheduleSystem extends UpdateSystem {
  override order = SystemOrder.Schedule;
  private readonly _cellMap = new Map<Entity, Cell[]>();
  private _delCells: { entity: Entity; cell: Cell }[] = [];

  /** No entity needs to be chosen: all timers are set through events. */
  filter(): boolean {
    return false;
  }

  override onInit(): void {
    super.onInit();
    const { sceneName, envName } = this;
    EcsEvent.inst.onSys(sceneName, envName, 'Schedule', this.schedule, this);
    EcsEvent.inst.onSys(sceneName, envName, 'ScheduleOnce', this.scheduleOnce, this);
    EcsEvent.inst.onSys(sceneName, envName, 'UnSchedule', this.unschedule, this);
    EcsEvent.inst.onSys(sceneName, envName, 'UnScheduleAllCallbacks', this.unscheduleAll, this);
  }

  override onDestroy(): void {
    super.onDestroy();
    EcsEvent.inst.offTargetSys(this.sceneName, this.envName, this);
    this._cellMap.clear();
    this._delCells = [];
  }

  override update(dt: number): void {
    for (const [entity, cells] of this._cellMap) {
      if (IS_ENTITY_NULL_OR_DESTROY(entity)) this._cellMap.delete(entity);
      // Every callback may hide or close the entity.
      else for (const cell of cells) if (entity.active && !entity.destroyed) this.run(entity, cell, dt);
    }
    this.takeOutMarked();
  }

  private run(entity: Entity, cell: Cell, dt: number): void {
    cell.runedTime += dt;
    const due = cell.runedCnt === 0 ? cell.delay : cell.interval;
    if (cell.runedTime < due - HAIR) return;
    cell.runedTime = 0;
    cell.runedCnt++;
    try {
      cell.callback.call(entity);
    } catch (error) {
      LOG.E('[ScheduleSys] call callback error::', error);
    }
    if (cell.repeat !== -1 && cell.runedCnt > cell.repeat) this.mark(entity, cell);
  }

  private schedule(entity: Entity, callback: () => void, interval = 0, repeat = -1, delay = 0): void {
    const cells = this._cellMap.get(entity) ?? [];
    this._cellMap.set(entity, cells);
    const times = { interval, repeat, delay, runedTime: 0, runedCnt: 0 };
    const there = cells.find((cell) => cell.callback === callback && !cell.isMarked);
    if (there) Object.assign(there, times);
    else cells.push({ callback, ...times, isMarked: false });
  }

  private scheduleOnce(entity: Entity, callback: () => void, delay?: number): void {
    this.schedule(entity, callback, undefined, 0, delay);
  }

  /** Cancels a timer. Ignores those cancelled before, because the callback may have been scheduled again since. */
  private unschedule(entity: Entity, callback: () => void): void {
    const cell = this._cellMap.get(entity)?.find((other) => other.callback === callback && !other.isMarked);
    if (cell) this.mark(entity, cell);
  }

  private unscheduleAll(entity: Entity): void {
    for (const cell of this._cellMap.get(entity) ?? []) this.mark(entity, cell);
  }

  private mark(entity: Entity, cell: Cell): void {
    cell.isMarked = true;
    this._delCells.push({ entity, cell });
  }

  private takeOutMarked(): void {
    while (this._delCells.length > 0) {
      const { entity, cell } = this._delCells.pop()!;
      const cells = this._cellMap.get(entity) ?? [];
      const at = cells.indexOf(cell);
      const last = at < 0 ? undefined : cells.pop()!;
      // The last timer takes the free place.
      if (last && last !== cell) cells[at] = last;
    }
  }
}
