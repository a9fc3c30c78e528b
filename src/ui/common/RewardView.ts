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

/** Seconds from one item to the next as they come up, and for each of them. */
const STEP = 0.05;
const GROWTH = 0.2;

@component('RewardView')
export class RewardView extends EntityView {
  m_listLess!: AssetShowList;
  title!: Label;
  /** Sizes the panel: 0 for up to two rows, then one more for each row. */
  rootState!: StateView;
  /** Its clip plays for big prizes. */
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

  /** The items come up one after another. */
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
