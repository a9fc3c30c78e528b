import { component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIPageTab1 } from '../../../ui/controls/UIPageTab1';

declare global {
  interface Components {
    HeroOptBoxUI: HeroOptBoxUI;
  }
}

@component('HeroOptBoxUI')
export class HeroOptBoxUI extends EntityView {
  /** Holds the tabs. */
  tabNode!: SceneNode;
  pageMenu!: UIPageTab1;
}
