import type { SceneNode } from '../../engine';
import { getFullScreenUINode } from '../../framework/common/uiNodes';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { IS_ENTITY_NULL_OR_DESTROY } from '../../framework/ecs/isGone';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { LOG } from '../../base/LOG';
import { SysDefine } from '../../base/SysDefine';
import { TipItemEntity } from './TipItemEntity';

/** The most tips that play at once; further ones are dropped. */
const MOST = 5;

/** Shows the tips of `Global.showTip`. Stays open until the game restarts. */
@BindSys(SysDefine.Tip)
@regClassNameSign('TipEntity')
export class TipEntity extends Entity {
  override isOcclusion = false;
  private playing = 0;
  private latest: TipItemEntity | null = null;

  override customNode(): SceneNode {
    return getFullScreenUINode('TipEntity');
  }

  @BindId(MsgDefine.ShowTip)
  protected async _onShowTip({ cMsg }: Message): Promise<void> {
    if (this.playing >= MOST) return;
    LOG.L('Tips', cMsg);
    const tip = await SceneMgr.inst.activeEnv?.addEntityToParent(TipItemEntity, cMsg, this, this.node);
    if (IS_ENTITY_NULL_OR_DESTROY(tip)) return;
    this.latest?.hurry();
    this.latest = tip;
    this.playing++;
    tip.showAni(() => this.playing--);
  }
}
