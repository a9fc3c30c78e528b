import { component, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../ui/controls/UIBtnTab';

declare global {
  interface Components {
    BlessTabMainUI: BlessTabMainUI;
  }
}

@component('BlessTabMainUI')
export class BlessTabMainUI extends EntityView {
  tabNode!: SceneNode;
  btnTab!: UIBtnTab;
  btnScales: UIBtnScaleType[] = [];
  /** Locks on the closed tabs. */
  locks: SceneNode[] = [];
  /** Returns false if the tab cannot be opened. */
  onSelect: (index: number) => boolean = () => true;

  override onLoad(): void {
    super.onLoad();
    this.btnTab.setClicksEvent(this.btnScales, (index: number) => this.onSelect(index), this);
  }
}
