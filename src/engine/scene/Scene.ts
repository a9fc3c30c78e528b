import { display } from '../drawing/display';
import { SceneNode } from './SceneNode';

/** The root of a tree. Nodes are only active below the running scene. */
export class Scene extends SceneNode {
  private isRunning = false;

  constructor(name = '') {
    super(name);
    this.setSize(display.width, display.height);
    display.on('resize', () => this.setSize(display.width, display.height), this);
  }

  get running(): boolean {
    return this.isRunning;
  }

  /** Only for the engine: `scenes.run` decides which scene runs. */
  setRunning(on: boolean): void {
    this.isRunning = on;
    this.follow();
  }

  protected override get isShown(): boolean {
    return this.isRunning;
  }

  override destroy(): void {
    display.offReceiver(this);
    super.destroy();
  }
}
