import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    UIHeroStoneExpendTab: UIHeroStoneExpendTab;
  }
}

@component('UIHeroStoneExpendTab')
export class UIHeroStoneExpendTab extends EntityView {
  tabNode!: SceneNode;
  uiBtnTab!: UIBtnTab;
  /** The tabs for converting and for selling stones. */
  uiBtnSelect!: UIBtnScaleType[];
  /** The background of the selected tab. */
  stateBg!: StateView;
  showPageView?: (tab: number) => void;

  override onLoad(): void {
    this.uiBtnTab.setClicksEvent(this.uiBtnSelect, (i: number) => this.showPageView?.(i), null);
  }

  defSelectPage(tab: number): void {
    this.uiBtnTab.selectBtn(tab);
  }
}
