import { setLabel } from '../framework/common/setLabel';
import { regClassNameSign } from '../framework/ecs/classSigns';
import { Entity } from '../framework/ecs/Entity';
import type { EntityView } from '../framework/ecs/EntityView';
import { PathDefine } from '../framework/loader/PathDefine';
import { playerOf } from './boardPictures';
import { XiaoPoolManager } from './XiaoPoolManager';

/** The number of gained levels, which rises from a piece. */
@regClassNameSign('XiaoUpLvTipsEntity')
export class XiaoUpLvTipsEntity extends Entity<EntityView, number> {
  override prefabPath = PathDefine.animUplv;
  override isUnique = false;
  override isOcclusion = false;

  override onInit(): void {
    playerOf(this.node)?.events.on('stop', () => this.end());
    this.initData(this.param);
  }

  initData(levels: number): void {
    setLabel(this.node, 'Node/Label', `+${levels}`);
    const player = playerOf(this.node);
    if (player) player.play();
    else this.end();
  }

  private end(): void {
    if (!this.destroyed) XiaoPoolManager.inst.removeXiaoUpLvTipsEntity(this);
  }
}
