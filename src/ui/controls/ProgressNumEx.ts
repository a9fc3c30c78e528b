import { component, type Label, type ProgressBar } from '../../engine';
import { Utils } from '../../framework/common/Utils';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { ProgressEx } from './ProgressEx';

declare global {
  interface Components {
    ProgressNumEx: ProgressNumEx;
  }
}

/** A progress bar that also shows the value and the maximum: "12.3k/50k". */
@component('ProgressNumEx')
export class ProgressNumEx extends BaseComponent {
  numLabel!: Label;
  /** A bar whose node also has a `ProgressEx`. */
  progress!: ProgressBar;

  private max = 1;

  /** Sets the maximum. Call it before `setProgressWithLabel`. */
  setMaxLabel(max: number): this {
    this.max = max;
    return this;
  }

  setProgressWithLabel(value: number): void {
    this.progress.node.getComponent(ProgressEx)?.setProgress(value / this.max);
    this.numLabel.text = `${Utils.convertCount(value)}/${Utils.convertCount(this.max)}`;
  }
}
