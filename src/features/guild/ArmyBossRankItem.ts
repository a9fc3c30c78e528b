import { component, type Label } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { Rec } from '../../net/schema/fields';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ArmyBossRankItem: ArmyBossRankItem;
  }
}

const LETTERS = 2;

function shortened(name: string): string {
  const letters = [...name];
  return letters.length > LETTERS ? `${letters.slice(0, LETTERS).join('')}...` : name;
}

/** One of the members who have done the most damage to the boss. */
@component('ArmyBossRankItem')
export class ArmyBossRankItem extends BaseComponent {
  /** One state for each place. */
  rankState!: StateView;
  nameLb!: Label;
  damageLb!: Label;

  updateView({ rank, v1 }: Rec<'RankRecord'>, intro: Rec<'PlayerIntro'> | undefined): void {
    this.rankState.CurState = rank - 1;
    this.nameLb.text = shortened(UtilUI.getPlayerName(intro));
    this.damageLb.text = `(${Utils.convertPower(v1)})`;
  }
}
