import { component, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    MazePartnerUI: MazePartnerUI;
  }
}

@component('MazePartnerUI')
export class MazePartnerUI extends EntityView {
  listHeros!: List;
  /** Shown instead of an empty list. */
  emptyListLb!: SceneNode;
  onListRender: (row: SceneNode, index: number) => void = () => {};

  override onLoad(): void {
    this.listHeros.renderEvent = (row, index) => this.onListRender(row, index);
  }

  setListNum(count: number): void {
    this.listHeros.numItems = count;
    this.emptyListLb.active = count === 0;
  }
}
