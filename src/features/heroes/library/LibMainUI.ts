import { component, type SceneNode, type ScrollView } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { HeroItemCountrySift } from '../widgets/HeroItemCountrySift';

declare global {
  interface Components {
    LibMainUI: LibMainUI;
  }
}

@component('LibMainUI')
export class LibMainUI extends EntityView {
  countrySift!: HeroItemCountrySift;
  listContent!: SceneNode;
  listScrollView!: ScrollView;
}
