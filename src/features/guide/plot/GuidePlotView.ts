import { component, type Label, linesOf, type SceneNode } from '../../../engine';
import { EntityTickView } from '../../../framework/ecs/EntityTickView';
import type { StateView } from '../../../ui/display/StateView';

declare global {
  interface Components {
    GuidePlotView: GuidePlotView;
  }
}

/** Seconds per letter. */
const LETTER = 0.05;

@component('GuidePlotView')
export class GuidePlotView extends EntityTickView {
  /** Place of the name and the text. */
  posState!: StateView;
  modelLeft!: SceneNode;
  modelRight!: SceneNode;
  modelCenter!: SceneNode;
  nameLb!: Label;
  contentLb!: Label;
  /** The space between the letters of the text. */
  contentLbSpaceX = 0;
  /** Takes all taps. */
  clickAnyNode!: SceneNode;

  private text = '';
  private shown = 0;
  private isTyping = false;
  private onEnd: () => void = () => {};

  override onLoad(): void {
    super.onLoad();
    this.contentLb.spacingX = this.contentLbSpaceX;
  }

  /** The node for a figure; `at` is 0 for left, 1 for right, 2 for the middle. */
  slot(at: number): SceneNode | undefined {
    return [this.modelLeft, this.modelRight, this.modelCenter][at];
  }

  /** Writes the text letter by letter. */
  type(text: string, onEnd: () => void): void {
    // Breaks the lines beforehand, so that no word jumps to the next line while it is written.
    this.contentLb.text = text;
    this.text = linesOf(this.contentLb).join('\n');
    this.contentLb.text = '';
    this.shown = 0;
    this.onEnd = onEnd;
    this.isTyping = true;
    this.tickEvery(LETTER);
  }

  /** Called on a tap: writes the rest with one letter per frame. */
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
