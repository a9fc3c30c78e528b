import { component, EventHandler, isValid, Label, type SceneNode, type Tween, tween } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    OpenAniTweens: OpenAniTweens;
  }
}

export enum OpenAniTweenType {
  /** Grows from nothing beyond its size, then to it. */
  Scale1 = 0,
  /** Shrinks to its size. */
  Scale2 = 1,
  /** Writes a text, one character a frame. */
  RollLb1 = 2,
}

/** How one part of a screen appears. */
export interface OpenAniTween {
  type?: OpenAniTweenType;
  target: SceneNode | null;
  /** Of growing or shrinking, in seconds; 0.2 unless given. */
  duration?: number;
  /** The scale on the way; 1.2 unless given. */
  maxScl?: number;
  /** Called when it begins. */
  events?: EventHandler[];
}

/** Lets the parts of a screen appear one after another. */
@component('OpenAniTweens')
export class OpenAniTweens extends BaseComponent {
  tweens: OpenAniTween[] = [];

  private next = 0;
  private tween: Tween<SceneNode> | null = null;
  /** What is being written. */
  private text: { readonly label: Label; readonly whole: string } | null = null;

  /** From the first part on; a run before this one ends. */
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
