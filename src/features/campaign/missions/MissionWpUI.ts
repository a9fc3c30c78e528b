import { type Button, component, type Label, type List, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../../heroes/widgets/HeroItemCountrySift';
import type { AssetDefaultComp } from '../../../items/AssetDefaultComp';
import type { EmbattleLayout } from '../../lineup/EmbattleLayout';

declare global {
  interface Components {
    MissionWpUI: MissionWpUI;
  }
}

@component('MissionWpUI', { single: true })
export class MissionWpUI extends EntityView {
  assetItem!: AssetDefaultComp;
  titleLb!: Label;
  dec!: Label;
  /** Parent of the four ticks for the conditions. */
  marks!: SceneNode;
  emBattleNode!: EmbattleLayout;
  fastBtn!: Button;
  confirmBtn!: Button;
  heroes!: List;
  countrySift!: HeroItemCountrySift;
}
