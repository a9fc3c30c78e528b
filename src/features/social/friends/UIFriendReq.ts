import { type Button, component, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { StateView } from '../../../ui/display/StateView';
import { type FriendRow, FriendRowKind } from './FriendDefine';
import { showRows } from './showRows';

declare global {
  interface Components {
    'Friend/UIFriendReq': UIFriendReq;
  }
}

@component('Friend/UIFriendReq')
export class UIFriendReq extends EntityView {
  list!: List;
  /** 0 when there are no requests. */
  state!: StateView;
  /** Refuses all requests. */
  btn!: Button;

  onClickIgnore(): void {}

  override onLoad(): void {
    this.btn.node.on('click', () => this.onClickIgnore());
  }

  updateData(rows: readonly FriendRow[]): void {
    this.state.CurState = rows.length === 0 ? 0 : 1;
    showRows(this.list, rows, () => FriendRowKind.Ask);
  }
}
