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

/** Lights the shop's red dot once a day, as a reminder. */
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

  /** Called when the player opens the shop. */
  closeShopRed(): void {
    this._loginRed = false;
    noteSeen(this._dbTag);
    this.light();
  }
}
