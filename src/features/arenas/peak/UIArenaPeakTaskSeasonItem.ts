import { component, type Label, type SceneNode, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getRankUrl } from '../../../ui/helpers/Rank';
import { GameModel } from '../../../models/GameModel';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import type { StateView } from '../../../ui/display/StateView';
import type { SeasonReward } from './ArenaPeakDefine';
import { showRewards } from './UIArenaPeakTaskItem';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakTaskSeasonItem': UIArenaPeakTaskSeasonItem;
  }
}

const LAST_MEDAL = 3;

/** The rewards for a grade or a range of places at the end of a season. */
@component('arenaPeak/UIArenaPeakTaskSeasonItem')
export class UIArenaPeakTaskSeasonItem extends BaseComponent {
  bg!: Sprite;
  titleBg!: Sprite;
  dec!: Label;
  /** 1 hides the line of text. */
  state!: StateView;
  loReward!: SceneNode;
  /** The picture of a medal or of a grade. */
  icon!: SpriteLoader;
  rank!: Label;

  updateData({ dec, rank, reward, gradeUrl, rankDec }: SeasonReward): void {
    const { MArenaPeak } = GameModel.inst;
    const hasMedal = rank <= LAST_MEDAL;
    this.dec.text = dec;
    this.state.CurState = dec === '' ? 1 : 0;
    showRewards(this.loReward, reward);
    void this.icon.url(this, hasMedal ? getRankUrl(rank) : gradeUrl);
    this.rank.text = hasMedal ? '' : rankDec;
    void this.bg.url(this, MArenaPeak.getSeasonRankBgUrl(rank));
    void this.titleBg.url(this, MArenaPeak.getSeasonRankTitleBgUrl(rank));
  }
}
