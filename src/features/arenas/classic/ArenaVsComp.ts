import { component, type Label, type RichText } from '../../../engine';
import { convertPower } from '../../../framework/common/shortNumbers';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { UIHeadItem } from '../../../ui/composite/UIHeadItem';

declare global {
  interface Components {
    ArenaVsComp: ArenaVsComp;
  }
}

/** Both players of a fight, with their scores and how these have changed. */
@component('ArenaVsComp')
export class ArenaVsComp extends BaseComponent {
  selfNameLb!: Label;
  selfHead!: UIHeadItem;
  selfScoreLb!: RichText;
  enemyNameLb!: Label;
  enemyHead!: UIHeadItem;
  enemyScoreLb!: RichText;

  updateSelf(intro: PlayerIntro | undefined, score: number, suffix: string): void {
    if (intro) this.selfHead.updateData(intro);
    this.selfNameLb.text = intro?.name ?? '';
    this.selfScoreLb.text = convertPower(score) + suffix;
  }

  updateEnemy(intro: PlayerIntro | undefined, score: number, suffix: string): void {
    if (intro) this.enemyHead.updateData(intro);
    this.enemyNameLb.text = intro?.name ?? '';
    this.enemyScoreLb.text = convertPower(score) + suffix;
  }
}
