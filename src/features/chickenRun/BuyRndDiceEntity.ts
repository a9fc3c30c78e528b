import { ASSET } from '../../base/ASSET';
import { LOG } from '../../base/LOG';
import { SysDefine } from '../../base/SysDefine';
import type { MulBuyParam } from '../commerce/MulBuyParam';
import type { SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { getUINode } from '../../framework/common/uiNodes';
import { BindCheckSys, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Global } from '../../framework/hub/Global';
import { orSay } from '../../framework/hub/orSay';
import { ItemSubType } from '../../framework/hub/AssetDefine';
import { GameModel } from '../../models/GameModel';
import { ChickenRunHelper } from './ChickenRunHelper';

/** Whether dice are still sold; if not, a tip says why. */
function isSold(aid: number): boolean {
  const row = ChickenRunHelper.getActCfg(aid);
  if (!row) {
    LOG.E('[小鸟快跑] 包装配置获取异常');
    return false;
  }
  return orSay(row.dice_quota > GameModel.inst.MChickenRun.getHasBuyDice(aid), Strings.s3120361);
}

/** Opens the dialog that sells dice. */
@BindCheckSys((_type, aid) => isSold(aid as number))
@BindSys(SysDefine.BuyRndDiceEntity)
@regClassNameSign('BuyRndDiceEntity')
export class BuyRndDiceEntity extends Entity<never, number> {
  override isOcclusion = false;
  override isUnique = false;

  static override genDefaultParam(): number | undefined {
    return GameModel.inst.MChickenRun.getAllAids()[0];
  }

  override customNode(): SceneNode {
    return getUINode('BuyRndDiceEntity');
  }

  override onInit(): void {
    if (isSold(this.param)) this.offer();
  }

  override onEnter(): void {
    this.dispose();
  }

  private offer(): void {
    const { param: aid } = this;
    const { MChickenRun } = GameModel.inst;
    const { dice_quota: limit, dice_price } = ChickenRunHelper.getActCfg(aid);
    const [money, price] = dice_price;
    const param: MulBuyParam = {
      asset: [ASSET.item, ItemSubType.RandomDice, 1],
      money,
      price,
      limit,
      limitDes: TextLanguage.getText(Strings.s3120362),
      desStr: TextLanguage.getText(Strings.s3120364, limit),
      buyMax: 0,
      buyNum: MChickenRun.getHasBuyDice(aid),
      endTime: GameModel.inst.MAct.getActEndTimeByActId(aid),
      onClickBuy: (count) => void MChickenRun.sendBuyDice(aid, count),
    };
    Global.open(SysDefine.MulBuy, param);
  }
}
