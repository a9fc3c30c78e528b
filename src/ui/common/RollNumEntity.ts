import { rollNum } from '../../framework/common/rollNum';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { RollNumView } from './RollNumView';

interface RollNum {
  startNum?: number;
  targetNum: number;
  /** Seconds that the count takes. */
  time: number;
}

/** Seconds for which the final number stays on the screen. */
const REST = 2;

/** Counts up or down to a number on the screen, then closes. Opening it again starts a new count. */
@BindSys(SysDefine.RollNum)
@regClassNameSign('RollNumEntity')
export class RollNumEntity extends Entity<RollNumView, RollNum> {
  override prefabPath = PathDefine.effectHead.rollNum.rollNum_prefab;

  override onEnable(): void {
    const { startNum = 0, targetNum, time } = this.param;
    const show = (value: number): void => {
      this.view.lb.text = String(Math.ceil(value));
    };
    Tick.unscheduleAllCallbacks(this);
    rollNum(this, Math.ceil(startNum), Math.ceil(targetNum), time, show, (value) => {
      show(value);
      Tick.scheduleOnce(this, this.dispose, REST);
    });
  }
}
