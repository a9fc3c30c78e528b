import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { MulBuyDialog } from './MulBuyDialog';
import type { MulBuySecParam } from './MulBuyParam';
import type { MulBuySecView } from './MulBuySecView';

/** Asks how many of what the player lacks to buy. The opener buys them. */
@BindSys(SysDefine.MulBuySec)
@regClassNameSign('MulBuySecEntity')
export class MulBuySecEntity extends MulBuyDialog<MulBuySecView, MulBuySecParam> {
  override prefabPath = PathDefine.uiCommon.mulBuyStyle2_prefab;
  #total = 0;

  override onInit(): void {
    this.view.onBuy = () => this.#buy();
  }

  override onEnable(): void {
    super.onEnable();
    const { view, param } = this;
    const { money, price } = param;
    const [affordable, needed] = [Math.floor(param.buyMax), Math.floor(param.buyNeedNum)];
    if (affordable === 0 || needed === 0) view.warn();
    const buyMax = affordable || 1;
    view.onChange = (count) => this.#showTotal(count);
    const isShort = affordable > 0 && needed > affordable;
    const lack = isShort ? TextLanguage.getText(Strings.s2400026, needed, affordable) : undefined;
    view.showItem({ desStr: lack, ...param });
    view.showPrice(money, price);
    view.choose({ ...param, buyMax }, Math.min(needed || 1, buyMax));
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
