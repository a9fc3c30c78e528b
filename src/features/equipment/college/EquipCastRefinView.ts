import { Button, component, type List, type SceneNode, SelectMode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { SelectedType } from '../../../launcher/widgets/RowOf';
import { AssetComp6 } from '../../../items/AssetComp6';
import { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import { AssetHelp, renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { type AssetShowList, SelectedStyle } from '../../../items/AssetShowList';
import { ListItem } from '../../../ui/controls/ListItem';
import type { EquipCastRefinTopItemView } from './EquipCastRefinTopItemView';

declare global {
  interface Components {
    EquipCastRefinView: EquipCastRefinView;
  }
}

/** Width and height of a piece in the list. */
const PIECE = 122;

@component('EquipCastRefinView')
export class EquipCastRefinView extends EntityView {
  /** The places of the chosen pieces; a tap takes one out. */
  topAsset!: EquipCastRefinTopItemView[];
  rewardList!: AssetShowList;
  /** Shown instead of the rewards while nothing is chosen. */
  noReward!: SceneNode;
  /** All pieces that can be refined. */
  list!: List;
  btnAuto!: Button;
  btnDecompose!: Button;
  onClickAuto?: () => void;
  onClickDecompose?: () => void;
  onClickTopItem?: (place: number) => void;
  onClickSelect?: (piece: number) => void;
  private _listData: readonly AssetInfo[] = [];
  private chosen: readonly number[] = [];

  override onLoad(): void {
    super.onLoad();
    this.btnAuto.node.on('click', () => this.onClickAuto?.());
    this.btnDecompose.node.on('click', () => this.onClickDecompose?.());
    this.topAsset.forEach(({ btn }, place) => btn.node.on('click', () => this.onClickTopItem?.(place)));
    this.list.selectedMode = SelectMode.SINGLE;
    this.list.tmpGenFunc = this.listCreateFunc;
    this.list.renderEvent = (row, i) => this._onListRender(row, i);
    this.list.selectedEvent = (_row, i) => this.onClickSelect?.(i);
  }

  private readonly listCreateFunc = (): SceneNode => {
    const { node } = AssetHelp.createDefault(false);
    node.setSize(PIECE, PIECE);
    node.addComponent(Button);
    node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
    node.getComponent(AssetDefaultComp)!.registComp(AssetComp6);
    return node;
  };

  private _onListRender(row: SceneNode, i: number): void {
    renderAsset(row, this._listData[i]);
    const mark = row.getComponent(AssetDefaultComp)!.getComp(AssetComp6)!;
    mark.node.active = this.chosen.includes(i);
    mark.setState(SelectedStyle.hero);
  }

  /** Lists the pieces and marks the chosen ones; `chosen` has their indices. */
  updateListData(pieces: readonly AssetInfo[], chosen: readonly number[]): void {
    this._listData = pieces;
    this.chosen = chosen;
    this.list.numItems = pieces.length;
  }

  updateTopData(pieces: readonly (AssetInfo | undefined)[]): void {
    this.topAsset.forEach((place, i) => place.updateData(pieces[i]));
  }

  updateReward(rewards: readonly AssetInfo[]): void {
    this.rewardList.node.active = rewards.length > 0;
    this.noReward.active = rewards.length === 0;
    this.rewardList.setListNum(rewards);
  }
}
