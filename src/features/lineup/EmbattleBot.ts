import { component, type Label, type List, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { HeroItemCountrySift } from '../heroes/widgets/HeroItemCountrySift';

declare global {
  interface Components {
    EmbattleBot: EmbattleBot;
  }
}

/** Who can be chosen, and the way to the fight. */
@component('EmbattleBot')
export class EmbattleBot extends BaseComponent {
  heroList!: List;
  /** Stands in place of an empty list. */
  nothing!: SceneNode;
  countrySift!: HeroItemCountrySift;
  startBtnTxt!: Label;
  helpNode!: SceneNode;
}
