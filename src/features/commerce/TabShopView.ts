import { component, type Label, type List, type SceneNode } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { EntityView } from '../../framework/ecs/EntityView';
import { secondToDOrHMSStr } from '../../framework/common/timeTexts';
import type { ResourceBarsComp } from '../../ui/composite/ResourceBarsComp';

declare global {
  interface Components {
    TabShopView: TabShopView;
  }
}

@component('TabShopView')
export class TabShopView extends EntityView {
  resetNode!: SceneNode;
  resetTimeLb!: Label;
  unLockLb!: Label;
  list!: List;
  tabBtnList!: List;
  resourcesBar!: ResourceBarsComp;

  setResetTime(seconds?: number): void {
    this.resetNode.active = Boolean(seconds);
    if (seconds) this.resetTimeLb.text = TextLanguage.getText(Strings.s1020003) + secondToDOrHMSStr(seconds);
  }

  hideResetTime(): void {
    this.resetNode.active = false;
  }

  /** Shows what unlocks the shop; hidden when there is no text. */
  setUnlock(text?: unknown): void {
    this.unLockLb.node.active = typeof text === 'string';
    if (typeof text === 'string') this.unLockLb.text = text;
  }
}
