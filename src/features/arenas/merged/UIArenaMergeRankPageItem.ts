import { component, type Label, type Sprite } from '../../../engine';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { getRankUrl } from '../../../ui/helpers/Rank';
import { GameModel } from '../../../models/GameModel';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { StateView } from '../../../ui/display/StateView';
import type { TopPlace } from './ArenaMergeDefine';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeRankPageItem': UIArenaMergeRankPageItem;
  }
}

/** One of the first places of a season. */
@component('arenaMerge/UIArenaMergeRankPageItem')
export class UIArenaMergeRankPageItem extends BaseComponent {
  rankIcon!: Sprite;
  bg!: Sprite;
  /** 1 while nobody holds the place. */
  state!: StateView;
  avatar!: UIAvatarComp;
  playName!: Label;
  serverName!: Label;
  score!: Label;
  gradeIcon!: Sprite;

  updateData({ rank, player, score }: TopPlace): void {
    const { MArenaMerge } = GameModel.inst;
    void this.rankIcon.url(this, getRankUrl(rank) ?? '');
    void this.bg.url(this, MArenaMerge.getRankPageBg(rank));
    this.state.CurState = player ? 0 : 1;
    if (!player) return;
    this.avatar.updateData(player);
    this.playName.text = player.name;
    this.serverName.text = player.snAddr ?? '';
    this.score.text = String(score);
    void this.gradeIcon.url(this, MArenaMerge.getGradeIcon(MArenaMerge.logicGrade(score)));
  }
}
