import { component, type Label, type List } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';

declare global {
  interface Components {
    AbyssPassInfoUI: AbyssPassInfoUI;
  }
}

@component('AbyssPassInfoUI', { single: true })
export class AbyssPassInfoUI extends EntityView {
  itemNum!: Label;
  countdown!: Label;
  itemIcon!: SpriteLoader;
  /** A card for each difficulty. State 0 hides a missing one, the others are those of `PassStatus`. */
  listContent!: List;
  labelTitle!: Label;
}
