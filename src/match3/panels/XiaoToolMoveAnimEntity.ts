import type { Point } from '../../engine';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { playerOf } from '../boardPictures';
import { EFFECTS } from '../boardResources';
import { XiaoAnimData, XiaoAnimManager, XiaoAnimType } from '../XiaoAnimManager';

export interface ToolMove {
  spos: Point;
  epos: Point;
  /** Name of a prefab among the board's effects. */
  animName: string;
  /** Seconds. */
  time: number;
  custonData?: unknown;
  func?: ((data: any) => void) | null;
}

/** The effect that an organ throws at the cell that it changes. */
@regClassNameSign('XiaoToolMoveAnimEntity')
export class XiaoToolMoveAnimEntity extends Entity<never, ToolMove> {
  override isUnique = false;
  override isOcclusion = false;

  override takeParam(param: ToolMove): void {
    super.takeParam(param);
    this.prefabPath = `${EFFECTS}/${param.animName}`;
  }

  override onInit(): void {
    const { spos, epos, time, custonData, func } = this.param;
    this.node.position = spos;
    this.node.angle = (Math.atan2(epos.y - spos.y, epos.x - spos.x) * 180) / Math.PI;
    const player = playerOf(this.node);
    if (player && !player.playing) player.play();
    XiaoAnimManager.inst.AddXiaoAnimData(
      new XiaoAnimData({
        animObj: this,
        startPos: spos,
        endPos: epos,
        duration: time,
        FuncId: XiaoAnimType.Line,
        customData: 'moveHero',
        action: () => {
          func?.(custonData);
          if (!this.destroyed) this.dispose();
        },
      }),
    );
  }
}
