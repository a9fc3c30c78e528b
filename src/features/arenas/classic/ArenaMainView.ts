import { component, type Label, type List } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { EntityView } from '../../../framework/ecs/EntityView';
import { secondToDOrHMSStr } from '../../../framework/common/timeTexts';
import type { ArenaRankItem } from './ArenaRankItem';

declare global {
  interface Components {
    ArenaMainView: ArenaMainView;
  }
}

@component('ArenaMainView')
export class ArenaMainView extends EntityView {
  timeLb!: Label;
  /** The first three players. */
  r3: ArenaRankItem[] = [];
  /** The players from the fourth place on. */
  rankList!: List;
  myRank!: ArenaRankItem;

  // Called by the buttons in the prefab.
  clickReward: () => void = () => {};
  clickShop: () => void = () => {};
  clickDef: () => void = () => {};
  clickChallenge: () => void = () => {};
  clickRecord: () => void = () => {};
  clickHelp: () => void = () => {};

  /** Shows the seconds left in the season. */
  updateTime(seconds: number): void {
    this.timeLb.text = TextLanguage.getText(Strings.s2220023, secondToDOrHMSStr(seconds));
  }
}
