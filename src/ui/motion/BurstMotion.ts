import type { SceneNode } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

/** Moves a node in bursts, with pauses between them, and brings it back to rest. */
export abstract class BurstMotion extends BaseComponent {
  targetNode: SceneNode | null = null;
  /** Seconds. */
  duration = 0.1;
  /** How far it moves. */
  radius = 1;
  openRepeat = false;
  /** With `openRepeat`: the bursts still to come, -1 without end. They are used up. */
  repeatNum = 1;
  /** Seconds from one burst to the next. */
  repeatDis = 0;
  /** Begins by itself. */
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

  /** A burst is about to begin. */
  protected abstract begin(): void;
  /** The next moment of a burst; false at its end. */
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
    // Before its load it does not know where the node rests.
    if (this.life.loaded && this.targetNode?.valid) this.rest(this.targetNode);
  }
}
