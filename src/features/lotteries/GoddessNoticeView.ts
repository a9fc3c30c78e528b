import { Color, component, type Label, LabelOutline, type List, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../../ui/display/StateView';
import { GoddessNoticeTab, type NoticeTexts } from './GoddessDefine';

declare global {
  interface Components {
    GoddessNoticeView: GoddessNoticeView;
  }
}

/** The list of draws with its two tabs; the lucky wheel uses it, too. */
@component('GoddessNoticeView')
export class GoddessNoticeView extends EntityView {
  list!: List;
  /** Shown instead of an empty list. */
  nobody!: SceneNode;
  selfState!: StateView;
  serverState!: StateView;

  onClickSelf: () => void = () => {};
  onClickServer: () => void = () => {};

  switchState(tab: GoddessNoticeTab): void {
    this.selfState.CurState = tab === GoddessNoticeTab.Self ? 1 : 0;
    this.serverState.CurState = tab === GoddessNoticeTab.Server ? 1 : 0;
  }

  showRow(row: SceneNode, [text, reward, colour]: NoticeTexts, isLight: boolean): void {
    const labelOf = (name: string): Label => row.find(`lb_layout/${name}`)!.getComponent('Label')!;
    labelOf('get_lb').text = text;
    const rewardLb = labelOf('asset_lb');
    rewardLb.text = reward;
    rewardLb.color = Color.parse(colour);
    // Light text on light paper is only readable with an outline.
    rewardLb.node.getComponent(LabelOutline)!.enabled = isLight;
  }
}
