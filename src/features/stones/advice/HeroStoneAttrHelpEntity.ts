import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIHeroStoneAttrHelp } from './UIHeroStoneAttrHelp';

/** Explains which main attributes stones can have, for each place. */
@BindSys(SysDefine.HeroStoneAttrHelpEntity)
@regClassNameSign('HeroStoneAttrHelpEntity')
export class HeroStoneAttrHelpEntity extends Entity<UIHeroStoneAttrHelp> {
  override prefabPath = PathDefine.uiHead.stone.attrInfoHelp_prefab;

  override onInit(): void {
    const lines = GameModel.inst.MHeroStone.getPosAttrInfo();
    this.view.attName.forEach((label, i) => (label.text = lines[i] ?? ''));
  }
}
