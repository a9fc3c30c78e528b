import { component, type Label, type ProgressBar } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { ProgressEx } from './ProgressEx';

declare global {
  interface Components {
    ProgressExp: ProgressExp;
  }
}

/** A progress bar with a text. */
@component('ProgressExp')
export class ProgressExp extends BaseComponent {
  numLabel!: Label;
  /** A bar whose node also has a `ProgressEx`. */
  progress!: ProgressBar;

  setProgress(ratio: number): this {
    this.progress.node.getComponent(ProgressEx)?.setProgress(ratio);
    return this;
  }

  setLabel(text: string): this {
    this.numLabel.text = text;
    return this;
  }
}
