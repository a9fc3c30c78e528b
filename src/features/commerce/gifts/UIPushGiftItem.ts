import { RechargeType } from '../../../base/Define';
import { PSC } from '../../../base/PSC';
import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { AssetHelp, genAssetInfoAry } from '../../../items/AssetHelper';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import { ChargeHelper } from '../ChargeHelper';
import { type GiftRecord, GiftState, GiftType } from './GiftDefine';
import { buyGift } from './buyGift';

declare global {
  interface Components {
    UIPushGiftItem: UIPushGiftItem;
  }
}

const text = TextLanguage.getText;

/** A gift in the list of its kind. */
@component('UIPushGiftItem')
export class UIPushGiftItem extends BaseComponent {
  /** A `GiftState`. */
  state!: StateView;
  /** 0 for a price, 1 for a free gift. */
  payState!: StateView;
  bg!: Sprite;
  picture!: Sprite;
  icon!: Sprite;
  titleBg!: Sprite;
  titleLb!: Label;
  /** A label with the gift's special feature. */
  tag!: SceneNode;
  tagLb!: Label;
  vipLb!: Label;
  vipIcon!: SceneNode;
  rewards!: SceneNode;
  priceLb!: Label;
  bonus!: SceneNode;
  bonusLb!: Label;
  /** How many days a daily gift runs, and how many of its parts are collected. */
  daysLb!: Label;
  partsLb!: Label;
  limitLb!: Label;
  red!: SceneNode;
  getBtn!: SceneNode;
  getLb!: Label | null;

  private gid = 0;
  private canGet = false;

  updateData(record: GiftRecord, type: number): void {
    const { MGift } = GameModel.inst;
    const row = MGift.getGiftRawData().get(record.gid)!;
    this.gid = record.gid;
    this.drawLook(type);
    this.titleLb.text = MGift.getGiftName(record);
    this.tag.active = type === GiftType.special && Boolean(row.des);
    if (this.tag.active) this.tagLb.text = text(row.des);
    this.drawPrice(row.chargeId);
    const infos = genAssetInfoAry(row.item).map((info) => info.addAnim('PreciousTx'));
    AssetHelp.HelpList.genList(this.rewards, infos, true);
    this.bonus.active = Boolean(row.duobei);
    this.bonusLb.text = `${row.duobei}%`;

    const isDaily = row.itemNum > 1;
    this.daysLb.node.active = this.partsLb.node.active = isDaily;
    this.daysLb.text = text(Strings.s2410012, row.itemNum);
    this.partsLb.text = `(${record.received}/${row.itemNum})`;
    const state = MGift.getGiftState(record);
    this.state.CurState = state;
    const limit = `${text(Strings.s2400042)}${row.buyNum - record.num}/${row.buyNum}`;
    this.limitLb.text = state === GiftState.offered ? limit : '';
    this.drawCollect(record);
  }

  private drawLook(type: number): void {
    const { itemBg, itemImg, itemIcon, titleLabBg } = GameModel.inst.MGift.getDataByType(type);
    void this.bg.url(this, itemBg);
    void this.picture.url(this, itemImg);
    void this.icon.url(this, itemIcon);
    void this.titleBg.url(this, titleLabBg);
  }

  private drawPrice(chargeId: number): void {
    const charge = ChargeHelper.getChargeInfoById(chargeId);
    this.vipLb.text = charge ? `+${charge.vipExp}` : '';
    this.vipIcon.active = charge !== undefined;
    this.payState.CurState = charge?.amount ? 0 : 1;
    this.priceLb.text = ChargeHelper.getPayText(chargeId);
  }

  private drawCollect(record: GiftRecord): void {
    const { MGift } = GameModel.inst;
    const isDue = MGift.isHasRed(record);
    this.red.active = isDue;
    if (this.getLb) this.getLb.text = text(isDue ? Strings.s2260008 : Strings.s2410070);
    this.canGet = MGift.getGetNum(record) > record.received;
    Global.showInColour(this.getBtn, this.canGet);
  }

  onClickPay(): void {
    const row = GameModel.inst.MGift.getGiftRawData().get(this.gid);
    if (row) buyGift(RechargeType.pGift, row.id, row.chargeId, text(row.name));
  }

  onClickGet(): void {
    if (this.canGet) void GameMgr.inst.sendMsgToServer(PSC.pGiftGetReward, { gid: this.gid });
    else Global.showTipId(Strings.s2410019);
  }
}
