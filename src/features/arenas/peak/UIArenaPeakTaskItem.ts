import type { Button, Label, SceneNode } from '../../../engine';
import type { Asset } from '../../../base/tables';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { AssetHelp, genAssetInfoAry } from '../../../items/AssetHelper';
import { ST } from '../../tasks/TaskDefine';
import type { StateView } from '../../../ui/display/StateView';

const ITEM = { width: 82, height: 82 };

/** The common part of rows that show a task and its reward. */
export abstract class UIArenaPeakTaskItem extends BaseComponent {
  dec!: Label;
  bar!: Label;
  loReward!: SceneNode;
  /** The states are those of `ST`. */
  state!: StateView;
  btn!: Button;

  override onLoad(): void {
    this.btn.node.on('click', () => {
      if (this.state.CurState === ST.canget) this.claim();
    });
  }

  protected abstract claim(): void;

  protected draw(task: { dec: string; bar: string; reward: readonly Asset[]; state: number }): void {
    this.dec.text = task.dec;
    this.bar.text = task.bar;
    this.state.CurState = task.state;
    showRewards(this.loReward, task.reward);
  }
}

/** Shows rewards; a tap on one opens its details, and precious ones have an effect. */
export function showRewards(layout: SceneNode, rewards: readonly Asset[]): void {
  const infos = genAssetInfoAry(rewards).map((info) => info.addAnim('PreciousTx'));
  AssetHelp.HelpList.genList(layout, infos, true, null, ITEM);
}
