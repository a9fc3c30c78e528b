import { type Button, component, type EditBox, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { type FriendRow, FriendRowKind } from './FriendDefine';
import { showRows } from './showRows';

declare global {
  interface Components {
    'Friend/UIFriendFind': UIFriendFind;
  }
}

/** Somebody who was found; a state other than 0 tells that he cannot be asked. */
export interface FoundRow extends FriendRow {
  state: number;
}

@component('Friend/UIFriendFind')
export class UIFriendFind extends EntityView {
  list!: List;
  input!: EditBox;
  btnSearch!: Button;
  btnRefresh!: Button;
  /** In place of an empty list. */
  nobody!: SceneNode;

  onClickSearch(_text: string): void {}
  onClickRefresh(): void {}
  onChangeText(_text: string): void {}

  override onLoad(): void {
    this.btnSearch.node.on('click', () => this.onClickSearch(this.input.text));
    this.btnRefresh.node.on('click', () => this.onClickRefresh());
    this.input.node.on('text-changed', () => this.onChangeText(this.input.text));
  }

  /** Results of a search are shown at once, suggestions page by page. */
  updateData(rows: readonly FoundRow[], isSearch: boolean): void {
    this.nobody.active = rows.length === 0;
    showRows(this.list, rows, ({ state }) =>
      isSearch && state !== 0 ? FriendRowKind.Known : FriendRowKind.Found,
    );
  }
}
