import { type Button, component, type Label, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import type { UIBtnScaleType } from '../../../ui/controls/UIBtnScaleType';
import type { UIBtnTab } from '../../../ui/controls/UIBtnTab';
import type { PickItem } from '../StoneDefine';
import type { UIHeroStoneSelectPosPanel } from './UIHeroStoneSelectPosPanel';
import type { UIHeroStoneSwitchItem } from './UIHeroStoneSwitchItem';

declare global {
  interface Components {
    'stoneExpend/UIHeroStoneExpendSwitchMain': UIHeroStoneExpendSwitchMain;
  }
}

@component('stoneExpend/UIHeroStoneExpendSwitchMain')
export class UIHeroStoneExpendSwitchMain extends EntityView {
  stoneNum!: Label;
  uiBtnTab!: UIBtnTab;
  /** The tabs for looking at stones and for selecting them. */
  uiBtnScale!: UIBtnScaleType[];
  /** The chosen stones. */
  uiSwitch!: UIHeroStoneSwitchItem[];
  btn!: Button;
  /** Shown while nothing is selected; `nodeReward` takes its place afterwards. */
  nodeLook!: SceneNode;
  nodeReward!: SceneNode;
  nodeLayer!: SceneNode;
  uiStoneSelectPosPanel!: UIHeroStoneSelectPosPanel;

  callbackSwitch?: () => void;
  callbackPage?: (page: number) => void;
  callbackNoSelect?: (stid: number) => void;

  set callbackSelectStone(callback: (row: PickItem, selected: boolean) => boolean) {
    this.uiStoneSelectPosPanel.callbackSelectStone = callback;
  }

  override onLoad(): void {
    this.btn.node.on('click', () => this.callbackSwitch?.());
    this.uiBtnTab.setClicksEvent(this.uiBtnScale, (i: number) => this.callbackPage?.(i), null);
    for (const slot of this.uiSwitch) slot.onClickBtn = (info) => this.onClickTopStone(info);
  }

  onClickTopStone(info: AssetInfo | null): void {
    if (info?.stid) this.callbackNoSelect?.(info.stid);
  }

  updateSelectStoneData(infos: readonly AssetInfo[]): void {
    this.uiSwitch.forEach((slot, i) => slot.updateData(infos[i]));
  }
}
