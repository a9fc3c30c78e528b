import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MazeEquipUI: MazeEquipUI;
  }
}

@component('MazeEquipUI')
export class MazeEquipUI extends EntityView {
  listEquips!: List;
  /** Shown instead of an empty list. */
  emptyListLb!: SceneNode;
  onListRender: (row: SceneNode, index: number) => void = () => {};

  override onLoad(): void {
    this.listEquips.renderEvent = (row, index) => this.onListRender(row, index);
  }

  setListNum(count: number): void {
    this.listEquips.numItems = count;
    this.emptyListLb.active = count === 0;
  }
}
