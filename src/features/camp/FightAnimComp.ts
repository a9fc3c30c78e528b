import { ClipPlayer, component, isValid, Prefab, type SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';

declare global {
  interface Components {
    FightAnimComp: FightAnimComp;
  }
}

/** Crossed swords above a boss that can be fought. */
@component('FightAnimComp')
export class FightAnimComp extends BaseComponent {
  autoPlay = false;
  private isWanted = false;
  private isLoading = false;
  private effect: SceneNode | null = null;

  override onLoad(): void {
    if (this.autoPlay) void this.load();
  }

  private async load(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    const prefab = await this._load(PathDefine.uiHead.tysys.fight.itemFight_prefab, Prefab);
    if (!prefab || !isValid(this)) return;
    this.effect = prefab.instantiate();
    this.node.addChild(this.effect);
    this.show(this.isWanted || this.autoPlay);
  }

  play(): void {
    void this.load();
    this.isWanted = true;
    this.show(true);
  }

  stop(): void {
    this.isWanted = false;
    this.show(false);
  }

  private show(on: boolean): void {
    if (!this.effect) return;
    this.effect.active = on;
    const player = this.effect.getComponent(ClipPlayer);
    if (on) player?.play();
    else player?.stop();
  }
}
