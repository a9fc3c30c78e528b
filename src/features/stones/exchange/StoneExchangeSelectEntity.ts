import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIStoneExchangeSelect } from './UIStoneExchangeSelect';

/** Lets the player choose the set of a new stone. */
@BindSys(SysDefine.StoneExchangeSelectEntity)
@regClassNameSign('StoneExchangeSelectEntity')
export class StoneExchangeSelectEntity extends Entity<UIStoneExchangeSelect> {
  override prefabPath = PathDefine.uiHead.bless.stoneExchange.stoneExchangeSelect_prefab;

  override onInit(): void {
    this.view.updateData(GameModel.inst.MHeroStone.getRawStoneSuitData());
  }
}
