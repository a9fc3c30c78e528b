import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { AssetComp16 } from '../../../items/AssetComp16';
import { genAssetInfo, renderAsset } from '../../../items/AssetHelper';
import { GameModel } from '../../../models/GameModel';
import { Goto } from '../../../navigation/GotoSystem';
import { loadPictures, rowOfGuest, showPicture } from './contractRows';
import { WAY_TO_HEROES } from './HeroContractEntity';
import type { HeroContractLeaveUI } from './HeroContractLeaveUI';

/** Tells that the guest has left. */
@BindSys(SysDefine.HeroContractLeaveEntity)
@regClassNameSign('HeroContractLeaveEntity')
export class HeroContractLeaveEntity extends Entity<HeroContractLeaveUI> {
  override prefabPath = PathDefine.uiHead.activity.heroContract.heroContractLeave_prefab;

  override onLoadBefore(): void {
    loadPictures(this, rowOfGuest(GameModel.inst.MHeroContract.overChero.id));
  }

  override onEnter(): void {
    const { view } = this;
    const { overChero, overOhero } = GameModel.inst.MHeroContract;
    const row = rowOfGuest(overChero.id);
    showPicture(view.heroDesSpr, this, row?.decPic);
    showPicture(view.heroSpr, this, row?.heroPic);
    const infoOf = ({ id = 0, star = 0 }) => genAssetInfo(ASSET.hero, id, 0, star);
    renderAsset(view.qyHeroComp, infoOf(overChero));
    const picture = view.qyHeroComp.getComp(AssetComp16);
    if (picture) picture.spLoader.grayscale = true;
    renderAsset(view.choiceHeroComp, infoOf(overOhero));
    view.clickGoToBtn.node.on('click', this.leave, this);
  }

  private leave(): void {
    this.dispose();
    void Goto.gotoSysByWid(WAY_TO_HEROES);
  }
}
