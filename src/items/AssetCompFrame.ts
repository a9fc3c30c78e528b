import { component, type Sprite } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AssetCompFrame: AssetCompFrame;
  }
}

/** A player's frame. Those that count how often they were won do not show it so far. */
@component('AssetCompFrame')
export class AssetCompFrame extends BaseComponent {
  iconSp!: Sprite;

  setFrame(_frameId: number, path: string, _count = 0): void {
    void this.iconSp.url(this, path);
  }
}
