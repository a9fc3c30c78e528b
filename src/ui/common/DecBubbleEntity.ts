import type { Point } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Tick } from '../../framework/ecs/Tick';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SysDefine } from '../../base/SysDefine';
import type { DecBubbleView } from './DecBubbleView';
import { DrawnEntity } from './DrawnEntity';

export interface DecBubble {
  /** The state of the view: on which side the arrow is. */
  arrowDir: number;
  worldPos: Point;
  dec: string;
  /** Returns the new text each time that the bubble is refreshed. */
  intervalGetDecCb?: () => string;
  /** Seconds between two refreshes; 1 if left out. */
  getDecInterval?: number;
}

/** A bubble with an explanation, beside the thing that it explains. Open it as a child of that thing's screen. */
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
