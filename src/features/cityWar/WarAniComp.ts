import { ClipPlayer, isValid, Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/** An effect on a workshop: a prefab with an animation clip, loaded when first played. */
export abstract class WarAniComp extends BaseComponent {
  /** Plays the effect as soon as the component is loaded. */
  autoPlay = false;
  protected abstract readonly prefab: string;

  private effect: SceneNode | null = null;
  private isWanted = false;
  private isLoading = false;

  override onLoad(): void {
    if (this.autoPlay) this.play();
  }

  play(): void {
    this.isWanted = true;
    if (this.effect) this.show();
    else void this.load();
  }

  stop(): void {
    this.isWanted = false;
    this.effect?.getComponent(ClipPlayer)?.stop();
  }

  private async load(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    const prefab = await this._load(this.prefab, Prefab);
    if (!prefab || !isValid(this)) return;
    this.effect = prefab.instantiate();
    this.node.addChild(this.effect);
    this.effect.active = false;
    if (this.isWanted) this.show();
  }

  private show(): void {
    const { effect, node, enabled } = this;
    effect!.active = enabled && node.activeInHierarchy;
    if (effect!.active) effect!.getComponent(ClipPlayer)?.play();
  }
}
