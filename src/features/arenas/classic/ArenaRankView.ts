import { component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { ArenaRankItem } from './ArenaRankItem';

declare global {
  interface Components {
    ArenaRankView: ArenaRankView;
  }
}

@component('ArenaRankView')
export class ArenaRankView extends EntityView {
  titleLb!: Label;
  /** Its cells are `ArenaRankItem`s. */
  list!: List;
  myRank!: ArenaRankItem;

  override onLoad(): void {
    this.titleLb.text = TextLanguage.getText(Strings.s4041100) + TextLanguage.getText(Strings.s4040550);
  }
}
