import { component, type Label, type Sprite } from '../../../engine';
import { formats } from '../../../framework/common/format';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { HelperManager } from '../../../ui/helpers/HelperManager';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    'arenaMerge/UIArenaMergeResultItem': UIArenaMergeResultItem;
  }
}

/** One player after a match, with the achievements of his boards. */
@component('arenaMerge/UIArenaMergeResultItem')
export class UIArenaMergeResultItem extends BaseComponent {
  avatar!: UIAvatarComp;
  playName!: Label;
  serverName!: Label;
  /** Number of units that the player has sent. */
  fightNum!: Label;
  /** The player's longest chain of merges. */
  comb!: Label;
  /** The player's best piece. */
  hero!: SpriteLoader;
  heroBg!: Sprite;

  updateData(player: PlayerIntro, { fightNum, comb, heroId, familyIndex }: Rec<'BoardSummary'>): void {
    this.avatar.updateData(player);
    this.playName.text = player.name;
    this.serverName.text = player.snAddr ?? '';
    this.fightNum.text = String(fightNum);
    this.comb.text = String(comb);
    void this.hero.url(this, HelperManager.XiaoXiao.getHeroUrl(heroId) ?? '');
    void this.heroBg.url(this, formats(PathDefine.heroBgQuality, familyIndex + 1, heroId % 10));
  }
}
