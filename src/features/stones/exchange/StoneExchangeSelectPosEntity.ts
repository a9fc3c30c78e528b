import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Prefab } from '../../../engine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { UIStoneExchangeSelectPos } from './UIStoneExchangeSelectPos';

/** Lets the player choose the place of a new stone, and exchanges shards for it. */
@BindSys(SysDefine.StoneExchangeSelectPosEntity)
@regClassNameSign('StoneExchangeSelectPosEntity')
export class StoneExchangeSelectPosEntity extends Entity<UIStoneExchangeSelectPos, number> {
  override prefabPath = PathDefine.uiHead.bless.stoneExchange.stoneExchangeSelectPos_prefab;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sysstone.taozhuang_prefab, Prefab);
  }

  override onInit(): void {
    this.view.updateData(this.param);
  }

  @BindId(PSC.pushAsset)
  protected _onAssets({ code }: Message): void {
    if (code === 0) this.view.resetUpdate();
  }
}
