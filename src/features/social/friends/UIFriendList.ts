import { type Button, component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import { type FriendRow, FriendRowKind } from './FriendDefine';
import { showRows } from './showRows';

declare global {
  interface Components {
    'Friend/UIFriendList': UIFriendList;
  }
}

@component('Friend/UIFriendList')
export class UIFriendList extends EntityView {
  list!: List;
  /** 0 when the player has no friends. */
  state!: StateView;
  countLb!: Label;
  /** Today's gifts, sent and taken, with the limits of a day. */
  giftsLb!: Label;
  /** Sends a gift to each friend. */
  btn!: Button;
  /** Takes the gifts of all friends. */
  btnGet!: Button;

  onClickDonate(): void {}
  onClickClaim(): void {}

  override onLoad(): void {
    this.btn.node.on('click', () => this.onClickDonate());
    this.btnGet.node.on('click', () => this.onClickClaim());
  }

  updateData(rows: readonly FriendRow[]): void {
    this.state.CurState = rows.length === 0 ? 0 : 1;
    const { MFriend } = GameModel.inst;
    this.countLb.text = `${TextLanguage.getText(Strings.s2260031)}${rows.length}/${MFriend.getFriendMaxNum()}`;
    const sent = `${MFriend.getDonate()}/${MFriend.getDonateMaxNum()}`;
    const taken = `${MFriend.getClaimNum()}/${MFriend.getAwardMaxNum()}`;
    this.giftsLb.text = TextLanguage.getText(Strings.s7181010, sent, taken);
    showRows(this.list, rows, () => FriendRowKind.Friend);
  }
}
