import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { MulBuyDialog } from './MulBuyDialog';
import { followBelongings } from '../../items/BelongingsComp';
import type { MulBuySecParam } from './MulBuyParam';
import type { MulBuySecView } from './MulBuySecView';

/** Asks how many of what the player lacks to buy. The opener buys them. */
@BindSys(SysDefine.MulBuySec)
@regClassNameSign('MulBuySecEntity')
export class MulBuySecEntity extends MulBuyDialog<MulBuySecView, MulBuySecParam> {
  override prefabPath = PathDefine.uiCommon.mulBuyStyle2_prefab;
  #total = 0;
  /** What the player can pay now. */
  #most = 0;

  override onInit(): void {
    this.view.onBuy = () => this.#buy();
  }

  override onEnable(): void {
    super.onEnable();
    const { view, param } = this;
    view.onChange = (count) => this.#showTotal(count);
    view.showPrice(param.money, param.price);
    this.#offer(param.buyNeedNum);
    // Whoever could not pay for all he needs goes back to it with more money.
    followBelongings(view.node, () => this.#offer(view.count < this.#most ? view.count : param.buyNeedNum));
  }

  #offer(count: number): void {
    const { view, param } = this;
    const [affordable, needed] = [Math.floor(param.buyMax), Math.floor(param.buyNeedNum)];
    this.#most = affordable || 1;
    const isShort = affordable > 0 && needed > affordable;
    const lack = isShort ? TextLanguage.getText(Strings.s2400026, needed, affordable) : undefined;
    view.showItem({ desStr: lack, ...param });
    view.choose({ ...param, buyMax: this.#most }, Math.min(Math.floor(count) || 1, this.#most));
  }

  #showTotal(count: number): void {
    const { money, price, onClickSlider } = this.param;
    this.#total = onClickSlider?.(count) ?? price * count;
    this.view.showTotal(money, this.#total);
  }

  #buy(): void {
    const { money, onClickBuy } = this.param;
    const { count } = this.view;
    if (count === 0) return;
    if (!HelperManager.Expend.isEnough([money, this.#total]))
      return Global.open(SysDefine.AccessTip, [money, 1]);
    onClickBuy?.(count);
    this.dispose();
  }
}
