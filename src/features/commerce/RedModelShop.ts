import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BindSysOpen } from '../../models/CheckOpenModelSys';
import { BaseRedModel } from '../../navigation/BaseRedModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import { isNewToday, noteSeen } from './onceADay';

/** Reminds of the shop once a day. */
@regClassNameSign('RedModelShop')
export class RedModelShop extends BaseRedModel {
  private _loginRed = true;
  private readonly _dbTag = 'shopLogin';

  @BindIdArray([PSC.ShopInfo, PSC.ShopPush])
  protected _onShops(): void {
    this._loginRed = isNewToday(this._dbTag);
    this.light();
  }

  @BindSysOpen(SysDefine.S13)
  protected light(): void {
    const isOn = this._loginRed && SystemOpen.checkSysOpen(SysDefine.S13);
    light(Red.keys.shop, isOn);
  }

  /** The player is in the shop. */
  closeShopRed(): void {
    this._loginRed = false;
    noteSeen(this._dbTag);
    this.light();
  }
}
