import { RecruitType } from '../../base/Define';
import { component, type Sprite } from '../../engine';
import { ActionName } from '../../battle/engine/defs/DuelEnums';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { StateView } from '../../ui/display/StateView';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';

declare global {
  interface Components {
    UIRecruitBg: UIRecruitBg;
  }
}

/** Number of the picture and name of the figure, by pool. */
const LOOKS = new Map<number, readonly [number: number, figure: string]>([
  [RecruitType.RT_Normal, [1, 'ZM_normal']],
  [RecruitType.RT_Legend, [2, 'ZM_legend']],
  [RecruitType.RT_Heart, [3, 'ZM_heart']],
]);
const TRACK = 1;

/** The background of a pool, where its heroes appear. */
@component('UIRecruitBg')
export class UIRecruitBg extends BaseComponent {
  bg!: Sprite;
  skeletonComp: SkeletonComponent | null = null;
  /** State for each pool. */
  state!: StateView;

  updateData(rcid: number): void {
    const look = LOOKS.get(rcid);
    if (!look) return;
    const [number, figure] = look;
    void this.bg.url(this, format(PathDefine.recruitBg, `zm_img_bg${number}`));
    this.state.CurState = number - 1;
    void this.show(figure);
  }

  private async show(figure: string): Promise<void> {
    const skeleton = this.skeletonComp;
    if (!skeleton || skeleton.skelName === figure) return;
    await skeleton.createSkelByName(figure);
    if (!skeleton.valid || skeleton.skelName !== figure) return;
    skeleton.setScale(1, 1);
    skeleton.setAnimation(TRACK, ActionName.stand, true);
  }
}
