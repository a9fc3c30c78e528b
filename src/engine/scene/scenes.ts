import { clock } from '../time/Clock';
import { frames } from '../time/FrameLoop';
import { Scene } from './Scene';
import type { SceneNode } from './SceneNode';

interface Plan {
  build: () => Scene | Promise<Scene>;
  fetch: () => Promise<unknown>;
}

/** All scenes by name, and the one that runs. */
class Scenes {
  private plans = new Map<string, Plan>();
  private current: Scene | null = null;
  private kept: Scene | null = null;
  private first = '';
  private starts = 0;
  private cleaners: (() => void)[] = [];

  /** The scene whose nodes are active; null before the first scene and after it was destroyed. */
  get running(): Scene | null {
    return this.current?.valid ? this.current : null;
  }

  /** Defines how a scene is made; `fetch` loads in advance what `build` needs. */
  define(name: string, build: Plan['build'], fetch: Plan['fetch'] = () => Promise.resolve()): void {
    this.plans.set(name, { build, fetch });
  }

  async preload(name: string): Promise<void> {
    await this.plan(name).fetch();
  }

  /** Makes a scene, which does not run yet. The caller must destroy it. */
  async load(name: string): Promise<Scene> {
    const plan = this.plan(name);
    await plan.fetch();
    return plan.build();
  }

  /** Runs a scene. The previous one stays inactive until it runs again or is destroyed. */
  run(scene: Scene): void {
    if (scene === this.current) return;
    const before = this.running;
    this.current = scene;
    before?.setRunning(false);
    scene.setRunning(true);
  }

  /** Moves a node out of its scene, so that it stays active when scenes change. */
  keep(node: SceneNode): void {
    if (this.kept === null) {
      this.kept = new Scene('kept');
      this.kept.setRunning(true);
    }
    node.setParent(this.kept);
  }

  /** Loads and runs a scene, with which later restarts also begin. */
  async start(name: string): Promise<void> {
    this.first = name;
    const turn = ++this.starts;
    const scene = await this.load(name);
    // Two restarts at the same time must not leave two games.
    if (turn === this.starts) this.run(scene);
    else scene.destroy();
  }

  /**
   * Ends all nodes, timers, tweens and touches, then starts the first scene again. Static fields keep their values.
   */
  async restart(first = this.first): Promise<void> {
    // Waits, so that a restart never happens in the middle of a frame.
    await Promise.resolve();
    this.running?.destroy();
    this.kept?.destroy();
    this.current = null;
    this.kept = null;
    clock.clear();
    for (const clean of this.cleaners) clean();
    frames.restart();
    await this.start(first);
  }

  /** Adds a call for each restart, for parts of the engine that hold state of their own. */
  onRestart(clean: () => void): void {
    this.cleaners.push(clean);
  }

  private plan(name: string): Plan {
    const plan = this.plans.get(name);
    if (plan === undefined) throw new Error(`there is no scene "${name}"`);
    return plan;
  }
}

export const scenes = new Scenes();
