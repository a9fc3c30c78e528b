import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import type { EntityClass } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { showAfterAnswer } from '../../../models/showAfterAnswer';
import { TabBoxEntity } from '../../../ui/composite/TabBoxEntity';
import { FriendPage } from './FriendDefine';
import { FriendFindEntity } from './FriendFindEntity';
import { FriendListEntity } from './FriendListEntity';
import { FriendReqEntity } from './FriendReqEntity';
import type { UIFriendMain } from './UIFriendMain';

const PAGES: Readonly<Record<FriendPage, EntityClass>> = {
  [FriendPage.FriendList]: FriendListEntity,
  [FriendPage.FindFridend]: FriendFindEntity,
  [FriendPage.FriendAsk]: FriendReqEntity,
};

/** Tabs for the player's friends, players whom he can ask, and requests from others. */
@BindSys(SysDefine.S11)
@regClassNameSign('FriendMainEntity')
export class FriendMainEntity extends TabBoxEntity<UIFriendMain, FriendPage | undefined> {
  override prefabPath = PathDefine.uiHead.friend.friendMain_prefab;
  override isOcclusion = false;

  override onLoadBefore(): void {
    showAfterAnswer(this, PSC.FrdInfo);
  }

  override onInit(): void {
    const { btnTab, btnFriend, btnFind, btnReq, nodeContent } = this.view;
    btnTab.setClicksEvent(
      [btnFriend, btnFind, btnReq],
      (page: FriendPage) => void this.switchTab(PAGES[page], undefined, nodeContent),
      this,
    );
    this.choosePage();
  }

  override takeParam(param?: FriendPage): void {
    super.takeParam(param);
    if (this.view) this.choosePage();
  }

  private choosePage(): void {
    const hasFriends = GameModel.inst.MFriend.getFriendsNum() > 0;
    this.view.btnTab.selectBtn(this.param ?? (hasFriends ? FriendPage.FriendList : FriendPage.FindFridend));
  }
}
