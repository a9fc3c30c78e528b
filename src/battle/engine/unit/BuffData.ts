import { DuelDataMgr } from '../defs/DuelDataMgr';
import { BuffType } from '../defs/DuelEnums';
import type { BuffRow, Point } from '../defs/rows';
import type { IBuffView } from './IBuffView';

/** One buff on one unit. */
export class BuffData {
  /** The buff's row, after `initView`. */
  _heroBuffData = {} as BuffRow;
  _buffType: BuffType = BuffType.neutral;
  /** Ticks since the buff came. */
  _timeIndex = 0;
  /** Ticks since the buff came or was refreshed. */
  _timeIndex2 = 0;
  /** The giver's factor on the duration. */
  _coefficient = 1;
  /** The giver's properties when the buff came; null without a giver */
  _addObjProperty: number[] | null = null;
  /** PvP: the engine's round counter when the buff came. */
  _allRoundTime = 0;
  /** PvP: both fighters had already acted when the buff came. */
  _isBodyAtk = false;
  /** PvP: the buff came to a waiting unit, so its first count is left out. */
  _isPvpDown = false;
  _IBuffView: IBuffView | null = null;

  constructor(
    readonly _buffId: number,
    readonly _buffOffsetArray: Point,
  ) {}

  initView(): void {
    const row = DuelDataMgr.HeroBuffRef?.get(this._buffId);
    if (row) {
      this._heroBuffData = row;
      this._buffType = row.type;
    }
    this._IBuffView?.initView(this._buffId, this._buffOffsetArray);
  }

  setIBuffViewInterface(view: IBuffView): void {
    this._IBuffView = view;
  }

  setCoefficient(factor: number): void {
    this._coefficient = factor;
  }

  buff_time_tick(): void {
    this._timeIndex++;
    this._timeIndex2++;
  }

  /** Restarts the buff's duration. The ticks at which the buff acts stay the same. */
  updateTime(): void {
    this._timeIndex2 = 0;
  }

  clearTime(): void {
    this._timeIndex = 0;
    this._timeIndex2 = 0;
    this._IBuffView?.recycl();
  }
}
