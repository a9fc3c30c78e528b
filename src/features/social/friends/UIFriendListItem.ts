import { type Button, component, type Label } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { showOffLineString } from '../../../framework/common/timeTexts';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { PSC } from '../../../base/PSC';
import { Global } from '../../../framework/hub/Global';
import { GameModel } from '../../../models/GameModel';
import { secondsNow } from '../../../models/serverClock';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { StateView } from '../../../ui/display/StateView';
import { type FriendRow, FriendRowKind } from './FriendDefine';

declare global {
  interface Components {
    'Friend/UIFriendListItem': UIFriendListItem;
  }
}

/** A player in the lists of the friends' screen, with buttons for what can be done. */
@component('Friend/UIFriendListItem')
export class UIFriendListItem extends BaseComponent {
  stateView!: StateView;
  avatar!: UIAvatarComp;
  nameLb!: Label;
  levelLb!: Label;
  statusLb!: Label;
  /** Sends today's gift. */
  btnZS!: Button;
  /** Takes the friend's gift. */
  btnGet!: Button;
  btnAdd!: Button;
  btnReject!: Button;
  btnAgree!: Button;

  private row!: FriendRow;

  override onLoad(): void {
    this.btnZS.node.on('click', () => this.donate());
    this.btnGet.node.on('click', () => this.claim());
    this.btnAdd.node.on('click', () => whileRoom((friends) => friends.addFriend(this.playerId)));
    this.btnReject.node.on('click', () => void GameModel.inst.MFriend.refuse([this.playerId]));
    this.btnAgree.node.on('click', () =>
      whileRoom(() => void GameMgr.inst.sendMsgToServer(PSC.FrdAgree, { playerId: this.playerId })),
    );
  }

  updateData(kind: FriendRowKind, row: FriendRow): void {
    this.row = row;
    const { name, snAddr, level, logoutTime } = row.playerHead;
    this.stateView.CurState = kind;
    this.avatar.updateData(row.playerHead);
    this.nameLb.text = `${name}(${snAddr})`;
    this.levelLb.text = `LV${level}`;
    this.statusLb.text = kind === FriendRowKind.Found ? '' : statusOf(logoutTime);
    this.btnGet.interactable = row.friendItem?.given === 1;
    this.btnZS.interactable = row.friendItem?.donate === 0;
  }

  private get playerId(): number {
    return this.row.playerHead.playerId;
  }

  private donate(): void {
    if (!GameModel.inst.MFriend.isEnableDonate()) return Global.showTipId(Strings.s4041554);
    void GameMgr.inst.sendMsgToServer(PSC.FrdDonate, { playerIds: [this.playerId] });
  }

  private claim(): void {
    if (this.row.friendItem?.given !== 1) return;
    if (!GameModel.inst.MFriend.isEnableClaim()) return Global.showTipId(Strings.s4041556);
    void GameMgr.inst.sendMsgToServer(PSC.FrdClaim, { playerIds: [this.playerId] });
  }
}

const statusOf = (logoutTime: number): string =>
  logoutTime === 0 ? TextLanguage.getText(Strings.s3100036) : showOffLineString(secondsNow() - logoutTime);

function whileRoom(act: (friends: GameModelFriend) => void): void {
  const { MFriend } = GameModel.inst;
  if (MFriend.isAddFriend()) act(MFriend);
  else Global.showTipId(Strings.s4041560);
}
type GameModelFriend = typeof GameModel.inst.MFriend;
