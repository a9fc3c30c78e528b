import { component, type Label } from '../../../engine';
import { convertPower } from '../../../framework/common/shortNumbers';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { Rec } from '../../../net/schema/fields';
import type { PlayerIntro } from '../../player/ModelPlayerInfo';
import type { StateView } from '../../../ui/display/StateView';
import { placeText } from '../../../ui/helpers/Rank';
import { showHead } from './playerHead';

declare global {
  interface Components {
    ArenaRankItem: ArenaRankItem;
  }
}

/** The state for all places below the third. */
const OTHERS = 3;

/** A player in the arena's ranking: on a pedestal, in a row, or the player himself. */
@component('ArenaRankItem')
export class ArenaRankItem extends BaseComponent {
  rankLb: Label | null = null;
  powerLb: Label | null = null;
  head!: AssetDefaultComp;
  nameLb!: Label;
  scoreLb!: Label;
  /** 0 to 2 with the medals of the first three, else 3. */
  state!: StateView;

  updateView({ rank, v1 }: Rec<'RankRecord'>, intro: PlayerIntro | undefined): void {
    this.head.node.active = true;
    const hasMedal = rank >= 1 && rank <= OTHERS;
    this.state.CurState = hasMedal ? rank - 1 : OTHERS;
    if (this.rankLb && !hasMedal) this.rankLb.text = placeText(rank);
    showHead(this.head, intro);
    this.nameLb.text = intro?.name ?? '';
    if (this.powerLb) this.powerLb.text = convertPower(intro?.arenaPower ?? 0);
    this.scoreLb.text = String(v1 ?? 0);
  }

  updateEmpty(): void {
    this.head.node.active = false;
    for (const label of [this.rankLb, this.nameLb, this.powerLb, this.scoreLb])
      if (label) label.text = TextLanguage.getText(Strings.s3100078);
  }
}
