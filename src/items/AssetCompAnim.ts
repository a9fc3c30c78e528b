import { ClipPlayer, component, isValid, Prefab } from '../engine';
import { BaseComponent } from '../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AssetCompAnim: AssetCompAnim;
  }
}

/** Moving pictures below its node, each a prefab with a clip. */
@component('AssetCompAnim')
export class AssetCompAnim extends BaseComponent {
  #shown = '';

  /** Several paths are joined by "#". */
  setAnimation(paths: string): void {
    this.stop();
    this.#shown = paths;
    for (const path of paths.split('#').filter(Boolean)) void this.#play(path, paths);
  }

  stop(): void {
    this.#shown = '';
    this.node.destroyChildren();
  }

  async #play(path: string, paths: string): Promise<void> {
    const prefab = await this._load(path, Prefab);
    if (!prefab || !isValid(this) || this.#shown !== paths) return;
    const picture = prefab.instantiate();
    this.node.addChild(picture);
    picture.getComponent(ClipPlayer)?.play();
  }
}
