import { SysDefine } from '../../base/SysDefine';
import { Prefab, type SceneNode } from '../../engine';
import { Bundle } from '../../engine/bundles';
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { secondToHMS } from '../../framework/common/timeTexts';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import type { Rec } from '../../net/schema/fields';
import type { HandUpRewardViewUI } from './HandUpRewardViewUI';
import { makeRow } from './makeRow';
import { showPassRewards } from './showPassRewards';
import { flyToBars } from '../../ui/common/flyToBars';
import { listRewards } from '../../ui/common/listRewards';

interface Claim {
  /** Experience and level before the rewards. */
  preExp: number;
  preLv: number;
  totalTime: number;
  rewards: readonly Rec<'AssetItem'>[];
}

const TICK = 0.05;

/** Shows the idle rewards that the player has just collected. */
@BindSys(SysDefine.HandUpRewardView)
@regClassNameSign('HandUpRewardEntity')
export class HandUpRewardEntity extends Entity<HandUpRewardViewUI, Claim> {
  override prefabPath = PathDefine.uiHead.rewardPreview.mLineHangUpReward_prefab;
  /** Seconds until the bar has reached the new experience. */
  private readonly aniTime = 3;
  private lv = 0;
  private exp = 0;
  private goal = { lv: 0, exp: 0 };
  private step = 1;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.commonReward.head, Bundle);
    this.addResInfo(PathDefine.uiHead.mlineAbyss.mLineProductItem1_prefab, Prefab);
  }

  override onInit(): void {
    const { level, exp } = GameModel.inst.MRole;
    this.goal = { lv: level, exp };
    this.lv = this.param.preLv;
    this.exp = this.param.preExp;
  }

  override onEnter(): void {
    const { view, param } = this;
    const { mlineAbyss } = PathDefine.uiHead;
    const make = (): SceneNode | null => makeRow(mlineAbyss.mLineProductItem1_prefab, view.outputGrp);
    showPassRewards(this, view.outputGrp, GameModel.inst.MMLine.getLowPassedId(), ['iconSp', 'numLb'], make);
    listRewards(view.rewardList, genAssetInfoAryByAssetItem(param.rewards));
    view.timeLb.text = secondToHMS(param.totalTime);
    this.step = Math.max(1, Math.round((this.gained() * TICK) / this.aniTime));
    this.show();
    Tick.schedule(this, this.updateProgress, TICK);
  }

  override onDestroy(): void {
    void flyToBars(this.view.rewardList, genAssetInfoAryByAssetItem(this.param.rewards));
  }

  private gained(): number {
    let sum = this.goal.exp - this.exp;
    for (let lv = this.lv; lv < this.goal.lv; lv++) sum += needOf(lv);
    return sum;
  }

  /** Raises the bar by one step, through all levels gained. */
  private updateProgress(): void {
    const { goal } = this;
    if (this.lv >= goal.lv && this.exp >= goal.exp) return Tick.unschedule(this, this.updateProgress);
    const isBelow = this.lv < goal.lv;
    const most = isBelow ? needOf(this.lv) : goal.exp;
    this.exp = Math.min(this.exp + this.step, most);
    if (isBelow && this.exp >= most) {
      this.lv++;
      this.exp = 0;
    }
    this.show();
  }

  private show(): void {
    const need = needOf(this.lv);
    this.view.lvLb.text = String(this.lv);
    // The last level needs no further experience.
    const words = need > 0 ? `${this.exp}/${need}` : String(this.exp);
    this.view.expBar.setProgress(need > 0 ? this.exp / need : 1).setLabel(words);
  }
}

const needOf = (lv: number): number => GameModel.inst.MRole.getNeedExpByLv(lv);
