import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { BeastIslandDiffRewardView } from './BeastIslandDiffRewardView';
import { BeastIslandHelper } from './BeastIslandHelper';

/** The one-time rewards of each difficulty. */
@BindSys(SysDefine.BeastIslandDiffReward)
@regClassNameSign('BeastIslandDiffRewardEntity')
export class BeastIslandDiffRewardEntity extends Entity<BeastIslandDiffRewardView> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandDiffReward_prefab;

  override onEnter(): void {
    this.redraw();
  }

  private redraw(): void {
    const reached = BeastIslandHelper.safeGetLvCfg(GameModel.inst.MBeastIsland.ceng)?.difficulty ?? 0;
    this.view.diff.updateDiff(reached);
    this.view.updateRewards(BeastIslandHelper.getDiffRewards(reached));
  }

  @BindId(PSC.BeastAchieveReward)
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.redraw();
  }
}
