import { ATYPE } from '../../base/ATYPE';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { ShopHelper } from '../commerce/ShopHelper';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { BindActClose, BindActOpen } from '../../models/CheckOpenModelSys';
import { GameModel } from '../../models/GameModel';
import { BaseRedModel } from '../../navigation/BaseRedModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import type { RedParent } from '../../navigation/RedViewTree';
import { ViewTreeMgr } from '../../navigation/ViewTreeMgr';
import { ST } from '../tasks/TaskDefine';

const { keys } = Red;
type Dot = readonly [key: number, ...values: number[]];

/** The red dots of the ruins: enough tools, completed tasks, and free goods. */
@regClassNameSign('RedModelRuinExplorer')
export class RedModelRuinExplorer extends BaseRedModel {
  private hasShops = false;
  /** All dots that were ever set, by activity. */
  private readonly dots = new Map<number, Map<string, Dot>>();

  @BindActOpen(ATYPE.Mysterious)
  protected _onActOpen(_atype: ATYPE, aid: number): void {
    this.checkTools(aid);
    this.checkTasks(aid);
    if (this.hasShops) this.checkShops(aid);
  }

  @BindActClose(ATYPE.Mysterious)
  protected _onActClose(_atype: ATYPE, aid: number): void {
    for (const [key, ...values] of this.dots.get(aid)?.values() ?? [])
      ViewTreeMgr.inst.redTree.disposeFormatNode(key, values);
    this.dots.delete(aid);
  }

  @BindIdArray([PSC.pushAsset, PSC.getWallet])
  protected _recvAsset(): void {
    this.forEach((aid) => this.checkTools(aid));
  }

  @BindIdArray([PSC.ShopInfo, PSC.ShopPush, PSC.ShopBuy])
  protected _recvShop(): void {
    this.hasShops = true;
    this.forEach((aid) => this.checkShops(aid));
  }

  /** Also checks the shops of a new day, which may have something free again. */
  @BindId(PSC.ShopDetail)
  protected _onDetail(): void {
    this.forEach((aid) => this.checkShops(aid, false));
  }

  @BindIdArray([
    PSC.NewActTaskInfo,
    PSC.NewActTaskPg,
    PSC.NewActTaskPush,
    PSC.NewActTaskReward,
    PSC.NewActTaskPr,
  ])
  protected _recvTask(): void {
    this.forEach((aid) => this.checkTasks(aid));
  }

  private forEach(check: (aid: number) => void): void {
    GameModel.inst.MRuinExplorers.getAllAid().forEach(check);
  }

  // ---------------------------------------------------------------- the dots

  private checkTools(aid: number): void {
    const isOn = GameModel.inst.MRuinExplorers.enoughtToolData();
    this.set([keys['ruinExplorerXiao{0}'], aid], isOn);
  }

  private checkTasks(aid: number): void {
    const { MActTask } = GameModel.inst;
    for (const { id } of MActTask.getTaskCfgs(aid))
      this.set([keys['ruinExplorerTask{0}{1}'], aid, id], MActTask.getTaskState(aid, id) === ST.canget);
  }

  private checkShops(aid: number, mayAsk = true): void {
    const { RuinExplorersShop, RuinExplorersTrove } = SysDefine;
    const { shop = 0, SPshop = 0 } = GameModel.inst.MRuinExplorers.getActionRawData(aid) ?? {};
    this.checkShop([aid, RuinExplorersShop], shop, mayAsk);
    this.checkShop([aid, RuinExplorersTrove], SPshop, mayAsk);
  }

  private checkShop(tab: readonly [aid: number, sysId: number], shopId: number, mayAsk: boolean): void {
    const { MShop } = GameModel.inst;
    if (!MShop.shopIdIsOpen(shopId)) return;
    const detail = MShop.getDetail(shopId);
    // The answer calls this check again.
    if (mayAsk && !detail) return void MShop.sendShopDetail(shopId);
    const [aid] = tab;
    const parents = [
      { k: keys['ruinExplorerShop{0}'], values: [aid] },
      { k: keys['ruinExplorerShopTab{0}{1}'], values: tab },
    ];
    for (const { goodsId, bought } of detail?.goods ?? []) {
      const row = MShop.getGoodRawData(goodsId);
      if (!row) continue;
      const isFree = ShopHelper.inst.getPrice(row.price, row.priceChange, bought) === 0;
      this.set([keys['ruinExplorerShopGood{0}{1}'], aid, goodsId], isFree, parents);
    }
  }

  private set(dot: Dot, isOn: boolean, parents: readonly RedParent[] = []): void {
    const [key, aid = 0, ...more] = dot;
    const known = this.dots.get(aid) ?? new Map<string, Dot>();
    this.dots.set(aid, known.set(dot.join(), dot));
    const entry = { k: keys['ruinExplorerEntry{0}'], values: [aid] };
    light(key, isOn, [aid, ...more], [entry, ...parents]);
  }
}
