import { type Button, component, type List, type SceneNode, SelectMode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    EquipListUI: EquipListUI;
  }
}

@component('EquipListUI')
export class EquipListUI extends EntityView {
  m_listEquips!: List;
  m_btnClose!: Button;
  /** Shown when the player has no such piece. */
  nothing!: SceneNode;

  // Set by the entity.
  onClickClose?: () => void;
  onListGenTemp!: () => SceneNode;
  onListRender!: (row: SceneNode, index: number) => void;
  onSelItemEvent?: (row: SceneNode | null, index: number) => void;

  override onLoad(): void {
    super.onLoad();
    this.m_btnClose.node.on('click', () => this.clickClose());
    const list = this.m_listEquips;
    list.selectedMode = SelectMode.SINGLE;
    list.tmpGenFunc = () => this.onListGenTemp();
    list.renderEvent = (row, i) => this.onListRender(row, i);
    list.selectedEvent = (row, i) => this.onSelItemEvent?.(row, i);
  }

  clickClose(): void {
    this.onClickClose?.();
  }

  setDatas(count: number): void {
    this.m_listEquips.numItems = count;
    this.nothing.active = count === 0;
  }

  setSelectedId(index: number): void {
    this.m_listEquips.selectedId = index;
  }
}
