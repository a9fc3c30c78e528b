import type { Point } from '../engine';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import type { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import { cellScale, playerOf } from './boardPictures';
import { EFFECTS } from './boardResources';
import { XiaoPoolManager } from './XiaoPoolManager';

export type EffectPlace = Point;
export interface MergeEffect {
  pos: Point;
  /** Path of the effect's prefab. */
  path: string;
}

/** An effect that plays once over one cell and then returns to its pool. */
abstract class OneShotEntity<P> extends Entity<EntityView, P> {
  override isUnique = false;
  override isOcclusion = false;

  protected abstract giveBack(): void;

  override onInit(): void {
    playerOf(this.node)?.events.on('stop', () => this.end());
    this.node.scale = cellScale(this.node);
    this.initData(this.param);
  }

  initData(data: P): void {
    this.node.position = this.placeOf(data);
    const player = playerOf(this.node);
    if (player) player.play();
    else this.end();
  }

  protected placeOf(data: P): Point {
    return data as Point;
  }

  private end(): void {
    if (!this.destroyed) this.giveBack();
  }
}

/** Shown when a piece bursts. */
@regClassNameSign('XiaoBlastEntity')
export class XiaoBlastEntity extends OneShotEntity<EffectPlace> {
  override prefabPath = PathDefine.animBlast;

  protected override giveBack(): void {
    XiaoPoolManager.inst.removeXiaoBlastEntity(this);
  }
}

/** Shown when a piece dies. */
@regClassNameSign('XiaoDieEntity')
export class XiaoDieEntity extends OneShotEntity<EffectPlace> {
  override prefabPath = PathDefine.dieAnim;

  protected override giveBack(): void {
    XiaoPoolManager.inst.removeXiaoDieEntity(this);
  }
}

/** Shown when a piece is kicked off the board. */
@regClassNameSign('XiaoKickFlyEntity')
export class XiaoKickFlyEntity extends OneShotEntity<EffectPlace> {
  override prefabPath = PathDefine.kickFlyAnim;

  protected override giveBack(): void {
    XiaoPoolManager.inst.removeXiaoKickFlyEntity(this);
  }
}

/** Shown when pieces merge. Each resulting quality has its own prefab. */
@regClassNameSign('XiaoMergeAnimEntity')
export class XiaoMergeAnimEntity extends OneShotEntity<MergeEffect> {
  override takeParam(param: MergeEffect): void {
    super.takeParam(param);
    this.prefabPath ??= param.path;
  }

  protected override placeOf({ pos }: MergeEffect): Point {
    return pos;
  }

  protected override giveBack(): void {
    XiaoPoolManager.inst.removeXiaoMergeAnimEntity(this);
  }
}

export interface CommonEffect {
  pos: Point;
  /** Name of a prefab among the board's effects. */
  animName: string;
  /** Degrees. */
  rotate?: number;
  /** Length of the effect, in cells. */
  scaleXNum?: number;
  scaleY?: number;
}

/** Any effect of an organ or a weapon; it closes when its clip has ended. */
@regClassNameSign('XiaoCommonAnimEntity')
export class XiaoCommonAnimEntity<P extends CommonEffect = CommonEffect> extends Entity<EntityView, P> {
  override isUnique = false;
  override isOcclusion = false;

  override takeParam(param: P): void {
    super.takeParam(param);
    this.prefabPath = `${EFFECTS}/${param.animName}`;
  }

  override onInit(): void {
    const { node, param } = this;
    const scale = cellScale(node);
    node.position = param.pos;
    if (param.rotate) node.angle = param.rotate;
    node.setScale(scale * (param.scaleXNum ?? 1), param.scaleY ?? scale);
    const player = playerOf(node);
    player?.events.on('stop', () => !this.destroyed && this.end());
    if (player) player.play();
    else this.end();
  }

  /** Called when the clip has ended. */
  protected end(): void {
    this.dispose();
  }
}
