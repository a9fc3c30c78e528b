import { component, type Label, type Point, type SceneNode } from '../../engine';
import { clamp } from '../../framework/common/values';
import { EntityView } from '../../framework/ecs/EntityView';
import type { StateView } from '../display/StateView';

declare global {
  interface Components {
    DecBubbleView: DecBubbleView;
  }
}

const MARGIN = 12;

@component('DecBubbleView')
export class DecBubbleView extends EntityView {
  bg!: SceneNode;
  decLb!: Label;
  /** 0: the arrow points left and the bubble is to the right of its target. 1: the other way round. */
  state!: StateView;

  private shift = 0;

  setState(state: number): this {
    this.moveGround(0);
    this.state.CurState = state;
    return this;
  }

  setBgPos(world: Point): this {
    this.bg.worldPosition = world;
    this.keepOnScreen();
    return this;
  }

  setDec(text: string): this {
    this.decLb.text = text;
    return this;
  }

  /** Keeps the whole bubble on the screen; near an edge only the arrow stays at the target. */
  private keepOnScreen(): void {
    this.moveGround(0);
    const ground = this.decLb.node.parent!;
    const room = (this.node.width - ground.width) / 2 - MARGIN;
    const x = this.bg.x + ground.x;
    this.moveGround(clamp(-room, room, x) - x);
  }

  /** Moves the bubble sideways by `shift`, counted from where its state puts it. */
  private moveGround(shift: number): void {
    this.decLb.node.parent!.x += shift - this.shift;
    this.shift = shift;
  }
}
