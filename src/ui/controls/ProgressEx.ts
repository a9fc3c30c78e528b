import { component, ProgressBar, Widget } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ProgressEx: ProgressEx;
  }
}

/** Sets the length of the progress bar on its node to the width of the node. */
@component('ProgressEx')
export class ProgressEx extends BaseComponent {
  /** The length of the full bar; 0 for the width of the node. */
  totalLen = 0;

  override onEnable(): void {
    this.node.getComponent(Widget)?.align();
    const bar = this.node.getComponent(ProgressBar);
    if (bar) bar.totalLength = this.totalLen || this.node.width;
  }

  setProgress(ratio: number): void {
    const bar = this.node.getComponent(ProgressBar);
    if (bar) bar.progress = ratio;
  }
}
