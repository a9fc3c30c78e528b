import { component, type Label, linesOf, type SceneNode } from '../../../engine';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    GuidePlotView: GuidePlotView;
  }
}

/** Seconds from one letter to the next. */
const LETTER = 0.05;

@component('GuidePlotView')
export class GuidePlotView extends EntityTickView {
  /** Where name and text stand. */
  posState!: StateView;
  modelLeft!: SceneNode;
  modelRight!: SceneNode;
  modelCenter!: SceneNode;
  nameLb!: Label;
  contentLb!: Label;
  /** Takes all taps. */
  clickAnyNode!: SceneNode;

  private text = '';
  private shown = 0;
  private isTyping = false;
  private onEnd: () => void = () => {};

  /** By the number of its place: left, right, middle. */
  slot(at: number): SceneNode | undefined {
    return [this.modelLeft, this.modelRight, this.modelCenter][at];
  }

  /** Writes the text letter by letter. */
  type(text: string, onEnd: () => void): void {
    // Its lines are known from the beginning: no word jumps to the next one while it is written.
    this.contentLb.text = text;
    this.text = linesOf(this.contentLb).join('\n');
    this.contentLb.text = '';
    this.shown = 0;
    this.onEnd = onEnd;
    this.isTyping = true;
    this.tickEvery(LETTER);
  }

  /** A tap has come: the rest goes a letter a frame. */
  hurry(): void {
    if (this.isTyping) this.tickEvery(0);
  }

  private tickEvery(seconds: number): void {
    this.clearTick(this.next, this);
    this.addTickEvent(this.next, this, seconds);
  }

  private readonly next = (): void => {
    if (this.shown < this.text.length) {
      this.contentLb.text = this.text.slice(0, ++this.shown);
      return;
    }
    this.isTyping = false;
    this.clearTick(this.next, this);
    this.onEnd();
  };
}
