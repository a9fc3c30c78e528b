import { ClipPlayer, component, type Label, List, type SceneNode, tween } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../display/StateView';
import { listRewards } from './listRewards';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import type { AssetShowList } from '../../items/AssetShowList';

declare global {
  interface Components {
    RewardView: RewardView;
  }
}

/** Seconds between the appearance of two items, and seconds that one item takes to grow. */
const STEP = 0.05;
const GROWTH = 0.2;

@component('RewardView')
export class RewardView extends EntityView {
  m_listLess!: AssetShowList;
  title!: Label;
  /** The height of the panel: state 0 for up to two rows, then one state for each further row. */
  rootState!: StateView;
  /** A node whose clip plays for big prizes. */
  bigReward!: SceneNode;
  tipsNode!: SceneNode;
  tipsText!: Label;

  setInfo(text: string): void {
    this.tipsNode.active = text !== '';
    this.tipsText.text = text;
  }

  setBigReward(on: boolean): void {
    this.bigReward.active = on;
    if (on) this.bigReward.getComponent(ClipPlayer)?.play();
  }

  /** Shows the items; they appear one after another. */
  showItems(rewards: readonly AssetInfo[]): void {
    listRewards(this.m_listLess, rewards);
    const items = this.m_listLess.node.getComponent(List)!.content.children;
    items.forEach((item, i) => {
      const { scale } = item;
      item.scale = 0;
      tween(item)
        .wait(i * STEP)
        .to(GROWTH, { scale }, 'backOut')
        .start();
    });
  }
}
