import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    ArmySign: ArmySign;
  }
}

/** One of the flags that a guild can choose. */
@component('ArmySign')
export class ArmySign extends BaseComponent {
  iconSp!: SpriteLoader;

  /** 0 not chosen, 1 chosen, 2 for display only. */
  updateState(state: number): this {
    this.node.getComponent(StateView)!.CurState = state;
    return this;
  }

  updateIcon(path: string): this {
    void this.iconSp.url(this, path);
    return this;
  }
}
