import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp } from '../../items/AssetHelper';
import { BeastIslandHelper } from './BeastIslandHelper';
import type { BeastIslandSearchView } from './BeastIslandSearchView';
import { EXTENSION_PRICE } from './rules/searches';

/** Lists the sites that heroes can search. */
@BindSys(SysDefine.BeastIslandSearch)
@regClassNameSign('BeastIslandSearchEntity')
export class BeastIslandSearchEntity extends Entity<BeastIslandSearchView> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandSearch_prefab;
  private readonly sites = BeastIslandHelper.getSearchCfgs();

  /** Draws anew also when a covering screen closes: the number of hourglasses may have changed. */
  override onEnable(): void {
    this.redraw();
  }

  private redraw(): void {
    this.view
      .setOutFight(BeastIslandHelper.getFreeSearchPit(), BeastIslandHelper.getSearchPit())
      .setTimeAdd(AssetHelp.getAssetHas(...EXTENSION_PRICE))
      .updateSites(this.sites);
  }

  @BindIdArray([
    MsgDefine.BeastIslandSearchFresh,
    PSC.BeastPlunder,
    PSC.BeastPlunderAdd,
    PSC.BeastPlunderBox,
    PSC.BeastPlunderCancel,
    PSC.BeastPlunderReward,
  ])
  protected _recvMsg({ code }: Message): void {
    if (code === 0) this.redraw();
  }
}
