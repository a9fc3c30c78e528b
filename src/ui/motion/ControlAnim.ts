import { ClipPlayer, component, isValid, Prefab } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { pathOfPrefab } from '../../framework/loader/assetPaths';
import { LOG } from '../../base/LOG';

declare global {
  interface Components {
    ControlAnim: ControlAnim;
  }
}

/** Shows an animation from a prefab of its own, which is loaded when it is first played. */
@component('ControlAnim')
export class ControlAnim extends BaseComponent {
  autoPlay = false;
  /** As for `pathOfPrefab`. */
  animPath = '';

  private complete: (() => void) | null = null;
  private player: ClipPlayer | null = null;
  private isLoading = false;
  private isLoaded = false;
  /** Whether the last call asked to play or to stop. */
  private mayPlay = false;

  /** Called whenever the animation ends, or at once if there is no animation. */
  set animComplete(call: (() => void) | null) {
    this.complete = call;
  }

  override onLoad(): void {
    if (this.autoPlay) this.play();
  }

  play(): void {
    this.mayPlay = true;
    if (this.isLoaded || !this.animPath) this.begin();
    else if (!this.isLoading) void this.load();
  }

  stop(): void {
    this.mayPlay = false;
    this.unschedule(this.finish);
    this.player?.stop();
  }

  private async load(): Promise<void> {
    this.isLoading = true;
    if (this.animPath.startsWith('db:')) {
      const prefab = await this._load(pathOfPrefab(this.animPath), Prefab);
      if (!isValid(this)) return;
      const instance = prefab?.instantiate();
      if (instance) this.node.addChild(instance);
      this.player = instance?.getComponent(ClipPlayer) ?? null;
    } else LOG.E('the url is not xxx');
    this.isLoaded = true;
    if (this.mayPlay) this.begin();
    else this.player?.stop();
  }

  private begin(): void {
    // Calls back even without an animation: otherwise a caller would wait for ever.
    if (this.player === null) return this.scheduleOnce(this.finish);
    this.player.events.offReceiver(this);
    this.player.events.on('finished', this.finish, this);
    this.player.play();
  }

  private readonly finish = (): void => this.complete?.();
}
