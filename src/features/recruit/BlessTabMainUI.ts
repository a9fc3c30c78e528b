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
  /** On the tabs that are still closed. */
  locks: SceneNode[] = [];
  /** False when the tab may not be shown. */
  onSelect: (index: number) => boolean = () => true;

  override onLoad(): void {
    super.onLoad();
    this.btnTab.setClicksEvent(this.btnScales, (index: number) => this.onSelect(index), this);
  }
}
