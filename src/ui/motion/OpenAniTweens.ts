import { component, EventHandler, isValid, Label, type SceneNode, type Tween, tween } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    OpenAniTweens: OpenAniTweens;
  }
}

export enum OpenAniTweenType {
  /** Grows from 0 to more than its size, then shrinks to its size. */
  Scale1 = 0,
  /** Shrinks to its size. */
  Scale2 = 1,
  /** Writes the text of a label, one character per frame. */
  RollLb1 = 2,
}

/** How one part of a screen appears. */
export interface OpenAniTween {
  type?: OpenAniTweenType;
  target: SceneNode | null;
  /** Seconds of growing or shrinking; 0.2 if left out. */
  duration?: number;
  /** The largest scale during the animation; 1.2 if left out. */
  maxScl?: number;
  /** Called when this part begins to appear. */
  events?: EventHandler[];
}

/** Makes the parts of a screen appear one after another. */
@component('OpenAniTweens')
export class OpenAniTweens extends BaseComponent {
  tweens: OpenAniTween[] = [];

  private next = 0;
  private tween: Tween<SceneNode> | null = null;
  /** The label that is being written and its whole text. */
  private text: { readonly label: Label; readonly whole: string } | null = null;

  /** Starts with the first part. A run that is still going on is ended first. */
  run(): void {
    this.end();
    this.next = 0;
    for (const { target } of this.tweens) if (isValid(target)) target.active = false;
    this.startNext();
  }

  private readonly startNext = (): void => {
    const item = this.tweens[this.next++];
    if (!item) return;
    EventHandler.callAll(item.events ?? []);
    const { type = OpenAniTweenType.Scale1, target, duration = 0.2, maxScl = 1.2 } = item;
    if (!isValid(target)) return;
    if (type === OpenAniTweenType.RollLb1) this.write(target);
    else if (type === OpenAniTweenType.Scale1)
      this.scale(
        target,
        0,
        tween(target)
          .to(0.8 * duration, { scale: maxScl })
          .to(0.2 * duration, { scale: 1 }),
      );
    else this.scale(target, maxScl, tween(target).to(duration, { scale: 1 }));
  };

  private scale(target: SceneNode, from: number, motion: Tween<SceneNode>): void {
    target.active = true;
    target.setScale(from);
    this.tween = motion.call(this.startNext).start();
  }

  private write(target: SceneNode): void {
    const label = target.getComponent(Label);
    if (label === null) return;
    this.text = { label, whole: label.text };
    label.text = '';
    target.active = true;
    this.schedule(this.writeMore);
  }

  private readonly writeMore = (): void => {
    const { label, whole } = this.text!;
    const { length } = label.text;
    if (isValid(label) && length < whole.length) label.text += whole[length];
    else {
      this.end();
      this.startNext();
    }
  };

  private end(): void {
    this.tween?.stop();
    this.tween = null;
    this.unschedule(this.writeMore);
    if (this.text && isValid(this.text.label)) this.text.label.text = this.text.whole;
    this.text = null;
  }
}
