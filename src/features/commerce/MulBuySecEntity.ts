import { SysDefine } from '../../base/SysDefine';
import { touches } from '../../engine';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { MulBuyDialog } from './MulBuyDialog';
import { followBelongings } from '../../items/BelongingsComp';
import type { MulBuySecParam } from './MulBuyParam';
import type { MulBuySecView } from './MulBuySecView';

/** Asks how many of a missing item to buy. The screen that opened the dialog does the purchase. */
@BindSys(SysDefine.MulBuySec)
@regClassNameSign('MulBuySecEntity')
export class MulBuySecEntity extends MulBuyDialog<MulBuySecView, MulBuySecParam> {
  override prefabPath = PathDefine.uiCommon.mulBuyStyle2_prefab;
  private total = 0;
  private affordable = 0;
  /** The number that the player has set; undefined while the dialog still suggests what he needs. */
  private chosen: number | undefined;

  override onInit(): void {
    this.view.onBuy = () => this.buy();
  }

  override onEnable(): void {
    super.onEnable();
    const { view, param } = this;
    view.onChange = (count) => {
      this.chosen = count;
      this.showTotal(count);
    };
    view.showPrice(param.money, param.price);
    this.offer();
    followBelongings(view.node, () => this.recount());
  }

  private offer(seen?: number): void {
    const { view, param } = this;
    const chosen = this.chosen;
    const [affordable, needed] = [Math.floor(param.buyMax), Math.floor(param.buyNeedNum)];
    view.showItem(param);
    const buyMax = affordable || 1;
    view.choose({ ...param, buyMax }, Math.min((seen ?? chosen ?? needed) || 1, buyMax));
    this.affordable = affordable;
    this.chosen = chosen;
  }

  /**
   * Updates the dialog when the player's money changes. While no other screen lies above it, the number never rises by
   * itself: the player buys what he sees.
   */
  private recount(): void {
    const { view, param, parent } = this;
    if (Math.floor(param.buyMax) === this.affordable || touches.heldOn(view.node).length > 0) return;
    const isOnTop = parent?.children?.at(-1) === this;
    this.offer(isOnTop ? view.count : undefined);
  }

  private showTotal(count: number): void {
    const { money, price, onClickSlider } = this.param;
    this.total = onClickSlider?.(count) ?? price * count;
    this.view.showTotal(money, this.total);
  }

  private buy(): void {
    const { money, onClickBuy } = this.param;
    const { count } = this.view;
    if (count === 0) return;
    if (!HelperManager.Expend.isEnough([money, this.total]))
      return Global.open(SysDefine.AccessTip, [money, 1]);
    onClickBuy?.(count);
    this.dispose();
  }
}
