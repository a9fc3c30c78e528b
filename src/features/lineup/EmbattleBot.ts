import { component, type Label, type List, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { HeroItemCountrySift } from '../heroes/widgets/HeroItemCountrySift';

declare global {
  interface Components {
    EmbattleBot: EmbattleBot;
  }
}

/** The lower part of the line-up screen: the heroes to choose from, and the start button. */
@component('EmbattleBot')
export class EmbattleBot extends BaseComponent {
  heroList!: List;
  /** Shown when the list is empty. */
  nothing!: SceneNode;
  countrySift!: HeroItemCountrySift;
  startBtnTxt!: Label;
  helpNode!: SceneNode;
}
