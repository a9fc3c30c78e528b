import type { Point } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { DecBubbleView } from './DecBubbleView';
import { DrawnEntity } from './DrawnEntity';

export interface DecBubble {
  /** A state of the view. */
  arrowDir: number;
  worldPos: Point;
  dec: string;
  /** Gives a fresh text. */
  intervalGetDecCb?: () => string;
  /** Seconds between two of them. */
  getDecInterval?: number;
}

/** Explains a small thing beside it. Opened as a child of the screen that shows the thing. */
@BindSys(SysDefine.DecBubble)
@regClassNameSign('DecBubbleEntity')
export class DecBubbleEntity extends DrawnEntity<DecBubbleView, DecBubble> {
  override prefabPath = PathDefine.commonHead.decBubble_prefab;

  protected override draw(param: DecBubble): void {
    const { arrowDir, worldPos, dec, intervalGetDecCb, getDecInterval = 1 } = param;
    this.view.setState(arrowDir).setBgPos(worldPos).setDec(dec);
    if (intervalGetDecCb) Tick.schedule(this, this.refresh, getDecInterval);
    else Tick.unschedule(this, this.refresh);
  }

  private refresh(): void {
    this.view.setDec(this.param.intervalGetDecCb!());
  }
}
