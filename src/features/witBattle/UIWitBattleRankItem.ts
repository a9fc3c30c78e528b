import { component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { RankedRow } from '../social/ranking/RankDefine';
import type { StateView } from '../../ui/display/StateView';
import { placeText } from '../../ui/helpers/Rank';

declare global {
  interface Components {
    'WitBattle/UIWitBattleRankItem': UIWitBattleRankItem;
  }
}

const [OTHERS, OWN] = [0, 1];

@component('WitBattle/UIWitBattleRankItem')
export class UIWitBattleRankItem extends BaseComponent {
  rank!: Label;
  rankName!: Label;
  rankNum!: Label;
  state!: StateView;

  /** Without a row it shows that nobody holds the place. */
  updateData(row: RankedRow | null): void {
    const isOwn = row?.RankPlayer.playerId === GameModel.inst.MRole.playerId;
    this.state.CurState = isOwn ? OWN : OTHERS;
    this.rankName.text = row?.playerIntro?.name ?? TextLanguage.getText(Strings.s3050004);
    if (!row) return;
    this.rank.text = placeText(row.RankPlayer.rank);
    this.rankNum.text = Utils.convertPower(row.RankPlayer.v1);
  }
}
