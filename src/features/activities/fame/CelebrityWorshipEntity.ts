import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Newest } from '../../../framework/common/Newest';
import { BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { DataSkeleton } from '../../../ui/composite/DataSkeleton';
import { EntityLoader } from '../../../ui/composite/EntityLoader';
import { UtilUI } from '../../../ui/composite/UtilUI';
import type { CelebrityWorshipEntityView } from './CelebrityWorshipEntityView';

const STAR = 1;

/** The holder of a title, whom the player can honour once. */
@BindSys(SysDefine.CelebrityWorshipEntityView)
@regClassNameSign('CelebrityWorshipEntity')
export class CelebrityWorshipEntity extends EntityLoader<CelebrityWorshipEntityView, number> {
  override prefabPath = PathDefine.uiHead.s_celebrity.entity_CelebrityWorship_prefab;
  private readonly figure = new DataSkeleton();
  private readonly shown = new Newest(this);

  override initView(): void {
    const { view, param: fameId } = this;
    view.v_lbl_title_.text = GameModel.inst.MCelebrity.getSysName(fameId);
    UtilUI.bindNodeClick(view.v_btn_top_.node, () =>
      Global.open(SysDefine.CelebrityTopListEntityView, fameId),
    );
    UtilUI.bindNodeClick(view.v_btn_get_.node, () => this.bow());
    void this.refreshUI();
  }

  private bow(): void {
    const { MCelebrity } = GameModel.inst;
    void MCelebrity.sendFamePraise(this.param, MCelebrity.getChampionsPlayerId(this.param));
  }

  /** Also called when the title gets a new holder. */
  @BindIdArray([PSC.FamePraise, PSC.FameInfo])
  protected async refreshUI(): Promise<void> {
    const { view, param: fameId } = this;
    const { MCelebrity } = GameModel.inst;
    const isNewest = this.shown.begin();
    const intro = await UtilUI.getServerUserData(MCelebrity.getChampionsPlayerId(fameId), this);
    if (!intro || !isNewest()) return;
    view.v_lbl_name_.text = intro.name;
    view.v_lbl_server_.text = intro.snAddr ?? '';
    const mayBow = !MCelebrity.isFamePraiseed(fameId);
    UtilUI.setButtonIsCanUse(view.v_btn_get_, mayBow);
    view.v_node_redPoint_.active = mayBow;
    const heroId = MCelebrity.getChampionsHeroId(fameId);
    await UtilUI.updateHeroSkeleton(heroId, STAR, this.figure, view.v_node_skeleton_, this);
  }
}
