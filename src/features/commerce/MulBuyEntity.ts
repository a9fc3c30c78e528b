import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { MulBuyDialog } from './MulBuyDialog';
import type { MulBuyParam } from './MulBuyParam';
import type { MulBuyView } from './MulBuyView';

/** Asks how many to buy. The screen that opened the dialog does the purchase. */
@BindSys(SysDefine.MulBuy)
@regClassNameSign('MulBuyEntity')
export class MulBuyEntity extends MulBuyDialog<MulBuyView, MulBuyParam> {
  override prefabPath = PathDefine.uiCommon.mulBuy_prefab;

  /** A way to get tickets names only the ticket: [kind, id]. */
  override takeParam(param: MulBuyParam | readonly [kind: number, id: number]): void {
    super.takeParam('asset' in param ? param : GameModel.inst.MMBag.ticketSale(param[1]));
  }

  override onInit(): void {
    this.view.onBuy = () => this.buy();
  }

  override onEnable(): void {
    super.onEnable();
    const { view, param } = this;
    const { money, price } = param;
    view.onChange = (count) => view.showTotal(money, price * count);
    view.showItem(param);
    view.showPrice(money, price);
    view.choose(param, 1);
  }

  private buy(): void {
    const { money, price, onClickBuy } = this.param;
    const { count } = this.view;
    if (!HelperManager.Expend.isEnough([money, price * count])) return Global.showTipId(Strings.s4040002);
    onClickBuy?.(count);
    this.dispose();
  }
}
