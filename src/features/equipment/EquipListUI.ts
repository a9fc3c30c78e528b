import { Button, component, type List, type SceneNode, SelectMode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { SelectedType } from '../../launcher/widgets/RowOf';
import type { AssetBaseComp } from '../../items/AssetBaseComp';
import { AssetComp1 } from '../../items/AssetComp1';
import { AssetComp7 } from '../../items/AssetComp7';
import { AssetDefaultComp, type AssetPart } from '../../items/AssetDefaultComp';
import { AssetHelp, renderAsset } from '../../items/AssetHelper';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { ListItem } from '../../ui/controls/ListItem';

declare global {
  interface Components {
    EquipListUI: EquipListUI;
  }
}

const PARTS: readonly AssetPart<AssetBaseComp>[] = [AssetComp1, AssetComp7];

@component('EquipListUI')
export class EquipListUI extends EntityView {
  m_listEquips!: List;
  m_btnClose!: Button;
  /** Shown when the player has no such piece. */
  nothing!: SceneNode;
  onClickClose?: () => void;
  onSelItemEvent?: (index: number) => void;
  private pieces: readonly AssetInfo[] = [];

  override onLoad(): void {
    super.onLoad();
    this.m_btnClose.node.on('click', () => this.onClickClose?.());
    const list = this.m_listEquips;
    list.selectedMode = SelectMode.SINGLE;
    list.tmpGenFunc = this._listPropGenTemp;
    list.renderEvent = this.onEquipListRender;
    list.selectedEvent = (row, index) => row && this.onSelItemEvent?.(index);
  }

  private readonly _listPropGenTemp = (): SceneNode => {
    const node = AssetHelp.createItem();
    node.addComponent(Button);
    node.addComponent(ListItem).selectedMode = SelectedType.TOGGLE;
    const item = node.getComponent(AssetDefaultComp)!;
    for (const part of PARTS) item.registComp(part);
    return node;
  };

  private readonly onEquipListRender = (row: SceneNode, i: number): void => renderAsset(row, this.pieces[i]);

  setDatas(pieces: readonly AssetInfo[]): void {
    this.pieces = pieces;
    this.m_listEquips.numItems = pieces.length;
    this.nothing.active = pieces.length === 0;
  }
}
