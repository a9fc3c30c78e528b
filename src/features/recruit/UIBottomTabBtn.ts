import { component, type Sprite } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { UIBtnScaleType } from '../../ui/controls/UIBtnScaleType';
import { RecruitHeroType } from './RecruitDefine';

declare global {
  interface Components {
    UIBottomTabBtn: UIBottomTabBtn;
  }
}

const ICONS: Readonly<Record<RecruitHeroType, string>> = {
  [RecruitHeroType.pt]: 'zm_img_pt',
  [RecruitHeroType.cs]: 'zm_img_cs',
  [RecruitHeroType.ax]: 'zm_img_ax',
};

/** The tab of a pool. */
@component('UIBottomTabBtn')
export class UIBottomTabBtn extends BaseComponent {
  icon!: Sprite;
  btnScaleType!: UIBtnScaleType;
  recruitTypes = RecruitHeroType.pt;

  override onLoad(): void {
    void this.icon.url(this, format(PathDefine.recruitBg, ICONS[this.recruitTypes]));
  }
}
