import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { StoneRecord } from '../StoneDefine';
import type { UIStoneExchangeInfo } from './UIStoneExchangeInfo';

/** Shows a stone that the player got in an exchange. */
@BindSys(SysDefine.StoneExchangeInfoEntity)
@regClassNameSign('StoneExchangeInfoEntity')
export class StoneExchangeInfoEntity extends Entity<UIStoneExchangeInfo, StoneRecord> {
  override prefabPath = PathDefine.uiHead.bless.stoneExchange.stoneExchangeInfo_prefab;

  /** The next stone may arrive while this screen is still open. */
  override onEnable(): void {
    this.view.updateData(this.param);
  }

  @BindId(PSC.stoneLock)
  protected _onLock(): void {
    this.view.showLock();
  }
}
