import { ActionName } from '../../../battle/engine/defs/DuelEnums';
import { Ref } from '../../../base/Ref';
import { SysDefine } from '../../../base/SysDefine';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { clock } from '../../../engine';
import { format } from '../../../framework/common/format';
import { StarType } from '../../../framework/common/StarDefine';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { getCountryUrl } from '../../../items/builders/heroLooks';
import { drawStars } from '../../../items/drawStars';
import { RewardHold } from '../../../ui/common/RewardHold';
import { SkeletonHelper } from '../../../ui/skeleton/SkeletonHelper';
import { HeroFigure } from '../HeroFigure';
import type { GetHeroShowUI } from './GetHeroShowUI';

export interface GetHeroParam {
  /** The hero's family. */
  hid: number;
  star?: number;
  /** Called when the screen has closed, or could not open. */
  callBack?: () => void;
}

/** Heroes with at least this label appear with a larger effect. */
const GREAT = 4;

/** A hero whom the player never had before. */
@BindSys(SysDefine.GetHeroShow)
@regClassNameSign('GetHeroShowEntity')
export class GetHeroShowEntity extends Entity<GetHeroShowUI, GetHeroParam> {
  override prefabPath = PathDefine.uiHead.getHeroShow.heroShow_prefab;
  /** One draw may bring several new heroes. */
  override isUnique = false;

  private figure!: HeroFigure;
  private hold: RewardHold | null = null;

  /** Holds back rewards, even if they load faster: the player sees the hero first. */
  override onLoadBefore(): void {
    this.hold = new RewardHold(this);
  }

  override onInit(): void {
    const { view } = this;
    const { hid, star = 0 } = this.param;
    const row = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(hid);
    view.heroInfoBtn.node.on('click', () =>
      Global.open(SysDefine.LibInfo, { curIdx: 0, alls: [{ id: hid }] }),
    );
    view.nameLb.text = TextLanguage.getText(row?.familyName ?? 0);
    view.descLb.text = TextLanguage.getText(row?.familyDes ?? 0);
    for (const tag of view.tagSps) void tag.url(this, format(PathDefine.heroQuaTag, row?.heroLabel ?? 0));
    void view.countrySp.url(this, getCountryUrl(row?.country ?? 1));
    drawStars(view, view.starParent, StarType.Hero, star);
    this.figure = new HeroFigure(this, view.skeletonNode);
    this.figure.show(SkeletonHelper.inst.getHeroSkel(hid, star));
  }

  override onEnable(): void {
    clock.after(0, () => {
      if (!this.destroyed) this.figure.view?.setAnimation(0, ActionName.stand, true);
    });
  }

  override onEnter(): void {
    const row = RefDataMgr.inst.getRefDic(Ref.Hero)?.get(this.param.hid);
    this.view.openAniTweens[(row?.heroLabel ?? 0) >= GREAT ? 1 : 0]?.run();
    this.hold?.comeFirst();
  }

  override onGone(): void {
    this.hold?.end();
    this.param.callBack?.();
  }
}
