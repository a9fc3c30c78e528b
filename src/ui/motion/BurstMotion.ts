import type { SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/** Moves a node in bursts with pauses between them; after each burst the node is back at rest. */
export abstract class BurstMotion extends BaseComponent {
  targetNode: SceneNode | null = null;
  /** Seconds that a burst takes. */
  duration = 0.1;
  /** How far the node moves. */
  radius = 1;
  openRepeat = false;
  /** If `openRepeat` is on: the number of bursts still to come, or -1 for no end. Counts down. */
  repeatNum = 1;
  /** Seconds between two bursts. */
  repeatDis = 0;
  /** Whether the motion starts by itself. */
  loadPlay = false;

  private isPlaying = false;
  private inBurst = false;
  private pause = 0;

  get playIng(): boolean {
    return this.isPlaying;
  }

  set playIng(on: boolean) {
    if (on) this.play();
    else this.stop();
  }

  override start(): void {
    if (this.loadPlay) this.playIng = true;
  }

  /** A node that is hidden during a burst must not stay out of place. */
  override onDisable(): void {
    if (this.inBurst) this.endBurst();
  }

  override update(dt: number): void {
    if (!this.isPlaying || !this.targetNode?.valid) return;
    if (this.inBurst) {
      if (!this.move(this.targetNode, dt)) this.endBurst();
    } else if (!this.openRepeat || this.repeatNum === 0) this.stop();
    else {
      this.pause += dt;
      if (this.pause >= this.repeatDis) this.repeat();
    }
  }

  protected play(): void {
    this.isPlaying = true;
    this.beginBurst();
  }

  protected stop(): void {
    this.isPlaying = false;
    this.endBurst();
  }

  /** Prepares the next burst. */
  protected abstract begin(): void;
  /** Moves the node on by `dt` seconds; returns false at the end of the burst. */
  protected abstract move(target: SceneNode, dt: number): boolean;
  protected abstract rest(target: SceneNode): void;

  private repeat(): void {
    if (this.repeatNum > 0) this.repeatNum--;
    if (this.repeatNum !== 0) this.beginBurst();
  }

  private beginBurst(): void {
    this.inBurst = true;
    this.pause = 0;
    this.begin();
  }

  private endBurst(): void {
    this.inBurst = false;
    this.pause = 0;
    // Before `onLoad` the node's place at rest is not known.
    if (this.life.loaded && this.targetNode?.valid) this.rest(this.targetNode);
  }
}
