import { component, type Label, type SceneNode, type Sprite } from '../engine';
import { EntityTickView } from '../framework/ecs/EntityTickView';
import { HelperManager } from '../ui/helpers/HelperManager';
import { secondsNow } from '../models/serverClock';
import { PathDefine } from '../framework/loader/PathDefine';
import type { UIBattleTitle } from './UIBattleTitle';

declare global {
  interface Components {
    'xiaoXiao/UIBattleNode': UIBattleNode;
  }
}

const { onTimeStyle, style } = HelperManager.Time;

/** Shows the power of both sides; in rounds with a time limit, the player's power and the time left. */
@component('xiaoXiao/UIBattleNode')
export class UIBattleNode extends EntityTickView {
  battleEnemy!: UIBattleTitle;
  battleSelf!: UIBattleTitle;
  timeNode!: SceneNode;
  showTime!: Label;
  timeIcon!: Sprite;
  /** Called each second with whether the time is up, and the seconds left. */
  showGreyView: ((isOver: boolean, left: number) => void) | null = null;
  /** End of the round, as server time in seconds. */
  private _time = -1;

  updateBattleEnemy(power: number, animate = true): void {
    this.battleEnemy.setBattle(power, animate);
  }

  updateBattleSelf(power: number, animate = true): void {
    this.battleSelf.setBattle(power, animate);
  }

  playBattleShake(on: boolean): void {
    this.battleSelf.playShake(on);
  }

  updateState(timer = true): void {
    this.timeNode.active = timer;
    this.battleEnemy.node.active = !timer;
    if (!timer) return this.clearTick(this.tick, this);
    void this.timeIcon.url(this, PathDefine.commonHead.img.timed_png.spriteFrame);
    this.addTickEvent(this.tick, this, 1);
  }

  updateTime(end: number): void {
    this._time = end;
    this.tick();
  }

  private tick(): void {
    const left = this._time - secondsNow();
    this.showTime.text = left <= 0 ? '00:00' : onTimeStyle(left, style.MMSS);
    this.showGreyView?.(left <= 0, left);
  }
}
