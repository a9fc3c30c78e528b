import { Color, component, type Label } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { GameModel } from '../../models/GameModel';
import type { RankedRow } from '../social/ranking/RankDefine';

declare global {
  interface Components {
    'Pagoda/UIllPagodaRankItem': UIllPagodaRankItem;
  }
}

const OWN = Color.parse('#FFFC8D');
const OTHERS = Color.parse('#FFFFFF');

/** One of the three best players. */
@component('Pagoda/UIllPagodaRankItem')
export class UIllPagodaRankItem extends BaseComponent {
  nameLb!: Label;
  progressLb!: Label;

  updateData(row?: Pick<RankedRow, 'RankPlayer' | 'playerIntro'>): void {
    const isOwn = Boolean(row?.playerIntro) && row!.playerIntro!.playerId === GameModel.inst.MRole.playerId;
    this.nameLb.color = this.progressLb.color = isOwn ? OWN : OTHERS;
    this.nameLb.text = row ? (row.playerIntro?.name ?? '') : TextLanguage.getText(Strings.s3050004);
    if (row) this.progressLb.text = `${row.RankPlayer.v1}${TextLanguage.getText(Strings.s30209)}`;
  }
}
