import { component, type Label } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    'noticeSys/UINoticeScrollMain': UINoticeScrollMain;
  }
}

/** Moves texts one after the other from the right edge to beyond the left edge. */
@component('noticeSys/UINoticeScrollMain')
export class UINoticeScrollMain extends EntityView {
  label!: Label;
  /** Pixels per frame. */
  speed = 1;

  /** Called when a text has left the view. */
  moveEnd: () => void = () => {};

  private width = 0;
  private at = 0;
  private end = 0;
  private isPlaying = false;

  play(text: string): void {
    this.width ||= this.node.width;
    const { label } = this;
    label.text = text;
    label.settle();
    this.end = -this.width / 2 - label.node.width;
    this.moveTo(this.width / 2);
    this.isPlaying = true;
  }

  stop(): void {
    this.isPlaying = false;
  }

  override update(): void {
    if (!this.isPlaying) return;
    if (this.at < this.end) {
      this.isPlaying = false;
      this.moveEnd();
      if (!this.valid) return;
    }
    this.moveTo(this.at - this.speed);
  }

  private moveTo(at: number): void {
    this.at = at;
    this.label.node.setPosition(at, 0);
  }
}
