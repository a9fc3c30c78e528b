import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { GiftSelector } from './GiftDefine';
import type { UITuiSongGiftMain } from './UITuiSongGiftMain';

/** Gifts that the player's progress has triggered. Opens by itself with a gift's id, or from its icon with a type. */
@BindSys(SysDefine.S53)
@regClassNameSign('TuiSongGiftMainEntity')
export class TuiSongGiftMainEntity extends Entity<UITuiSongGiftMain, number | GiftSelector> {
  override prefabPath = PathDefine.uiHead.giftPush.pushGiftMain_prefab;

  private selected = 0;

  override onShowBefore(): void {
    if (GameModel.inst.MGift.isUnwelcome(this.param)) this.dispose();
  }

  override onInit(): void {
    this.view.showBtn = (index) => void (this.selected = index);
  }

  /** Another gift may arrive while this screen is open. */
  override takeParam(param: number | GiftSelector): void {
    super.takeParam(param);
    if (this.view) this.onEnter();
  }

  override onEnter(): void {
    const gifts = GameModel.inst.MGift.getPushGiftTypeData();
    this.selected = Math.max(
      gifts.findIndex(({ gid }) => gid === this.param),
      0,
    );
    this.show();
  }

  private show(): void {
    const gifts = GameModel.inst.MGift.getPushGiftTypeData();
    if (gifts.length === 0) this.dispose();
    else this.view.updateGiftListData(gifts, Math.min(this.selected, gifts.length - 1));
  }

  @BindId(MsgDefine.UpdatePushGift)
  protected _onUpdate(): void {
    this.show();
  }

  @BindId(PSC.pGiftBuyFree)
  protected _onFree({ code }: Message): void {
    if (code === 0) this.show();
  }

  @BindIdArray([PSC.pGiftInfo, PSC.pGiftGetReward, PSC.pGiftClose])
  protected _onChange({ code }: Message): void {
    if (code !== 0) return;
    this.selected = Math.max(this.selected - 1, 0);
    this.show();
  }
}
