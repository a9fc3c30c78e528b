import { type Button, component, type Label, type ProgressBar, type SceneNode } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { EntityView } from '../../framework/ecs/EntityView';
import { Global } from '../../framework/hub/Global';
import { GameModel } from '../../models/GameModel';
import type { PoolRecord } from './ModelRecruit';

declare global {
  interface Components {
    UIRecruitRewardBarView: UIRecruitRewardBarView;
  }
}

@component('UIRecruitRewardBarView')
export class UIRecruitRewardBarView extends EntityView {
  bar!: ProgressBar;
  btnInfo: Button | null = null;
  btnReward!: Button;
  labelBar!: Label;
  /** Shown when the score is full and the hero can be claimed. */
  btnSelect!: SceneNode;

  itemData?: PoolRecord;
  showId = 0;
  _isGain = false;

  override onLoad(): void {
    super.onLoad();
    this.btnReward.node.on('click', () => Global.open(SysDefine.RecruitShowHeroEntity, this.showId));
  }

  /** Shows the score of a pool; returns false if the pool has none. */
  updateBar(rcid: number, record?: PoolRecord): boolean {
    this.itemData = record;
    this.showId = rcid;
    const goal = GameModel.inst.MRecruit.getRawData().get(record?.rcid ?? rcid)?.total_score;
    if (!goal) return false;
    const score = record?.score ?? 0;
    this._isGain = score >= goal;
    this.labelBar.text = `${score}/${goal}`;
    this.bar.progress = Math.min(1, score / goal);
    this.btnSelect.active = this._isGain;
    return true;
  }
}
