import { ClipPlayer, component, frames, isValid, Prefab, type SceneNode } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetCompAnim: AssetCompAnim;
  }
}

const nameOfEffect = (path: string): string => path.replaceAll('/', '#');

/** Seconds until effects begin anew, so that none start while a list scrolls past. */
const DELAY = 0.2;

/** Part of an item: a layer of effects, each a prefab with a clip. */
@component('AssetCompAnim')
export class AssetCompAnim extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItemAnim;

  private readonly loading = new Set<string>();
  /** Paths of the effects that should play now. */
  private wanted = new Set<string>();
  /** The paths of the last `draw`. */
  private drawn = '';
  private readonly startAnimation = (): void => this.setAnimation(this.drawn);

  /** Starts effects anew after a short time. Those of another item that was shown here stop at once. */
  draw(paths: string): void {
    if (paths !== this.drawn) this.stop();
    this.drawn = paths;
    this.scheduleOnce(this.startAnimation, DELAY);
  }

  /** Starts several effects; their paths are separated by "#". */
  setAnimation(paths: string | undefined): void {
    this.stop();
    for (const path of (paths ?? '').split('#').filter(Boolean)) void this.addAnimation(path);
  }

  async addAnimation(path: string): Promise<void> {
    this.wanted.add(path);
    const there = this.node.find(nameOfEffect(path));
    if (there) return this.play(there);
    // An effect that could not be loaded is not requested again.
    if (!path || this.loading.has(path)) return;
    this.loading.add(path);
    const prefab = await this._load(path, Prefab);
    if (!prefab || !isValid(this)) return;
    const effect = prefab.instantiate();
    effect.name = nameOfEffect(path);
    this.node.addChild(effect);
    this.loading.delete(path);
    // The node may show another item by now.
    if (this.wanted.has(path)) this.play(effect);
    else effect.active = false;
  }

  /** Stops one effect, or all if there is no path. */
  stop(path?: string): void {
    if (path === undefined) this.wanted.clear();
    else this.wanted.delete(path);
    const effects = path === undefined ? this.node.children : [this.node.find(nameOfEffect(path))];
    for (const effect of effects) {
      effect?.getComponent(ClipPlayer)?.stop();
      if (effect) effect.active = false;
    }
  }

  private play(effect: SceneNode): void {
    effect.active = true;
    frames.afterUpdate(() => {
      if (isValid(effect) && effect.active) effect.getComponent(ClipPlayer)?.play();
    });
  }
}
