import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { StoneAttribute } from '../StoneDefine';
import { open } from '../stoneScreens';
import type { UIHeroStoneAllAttrInfo } from './UIHeroStoneAllAttrInfo';

/** The total attributes of the stones that a hero wears. */
@BindSys(SysDefine.HeroStoneAllAttrInfoEntity)
@regClassNameSign('HeroStoneAllAttrInfoEntity')
export class HeroStoneAllAttrInfoEntity extends Entity<
  UIHeroStoneAllAttrInfo,
  readonly [eid: number, mode: number]
> {
  override prefabPath = PathDefine.uiHead.stone.stoneAttrInfo_prefab;

  /** Called when the surrounding screen shows another hero. */
  heroIdxChange(eid: number): void {
    this.updateView(eid);
  }

  override onInit(): void {
    const [eid, mode] = this.param;
    this.view.onClickAttrHelp = () => this.clickAttrHelp();
    this.updateView(eid);
    this.view.stateView.CurState = mode === 0 ? 0 : 1;
  }

  clickAttrHelp(): void {
    open(SysDefine.HeroStoneAttrHelpEntity);
  }

  updateView(eid: number): void {
    this.view.showRows(this.getMainViewAttr(GameModel.inst.MHeroStone.getHeroStoneAttrData(eid)));
    this.view.suitInfo.updateData(eid);
  }

  /** Arranges the attributes in pairs; the last one may be incomplete. */
  getMainViewAttr(entries: readonly StoneAttribute[]): (StoneAttribute | readonly [])[][] {
    return Array.from({ length: Math.ceil(entries.length / 2) }, (_, i) => [
      entries[2 * i],
      entries[2 * i + 1] ?? [],
    ]);
  }
}
