import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindId, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import type { UIBattleGiftMain } from './UIBattleGiftMain';

/** Offers gifts to players who have lost a battle: the first one is for sale, the next ones can only be looked at. */
@BindSys(SysDefine.TuiSongGiftMainEntity)
@regClassNameSign('BattleGiftMainEntity')
export class BattleGiftMainEntity extends Entity<UIBattleGiftMain> {
  override prefabPath = PathDefine.uiHead.giftBattleLost.battleGiftMain_prefab;

  override onEnter(): void {
    const { MGift } = GameModel.inst;
    const current = MGift.getLostGift();
    if (current === 0) this.dispose();
    else this.view.updateLostGiftData(MGift.getLostGiftListData(current, MGift.getLostPreGift()));
  }

  @BindId(PSC.lostGiftInfo)
  protected _onInfo({ code }: Message): void {
    if (code === 0) this.dispose();
  }
}
