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
  /** 0: the arrow points left, so the bubble lies to the right of its place. 1: the other way round. */
  state!: StateView;

  setState(state: number): this {
    this.state.CurState = state;
    return this;
  }

  setBgPos(world: Point): this {
    this.bg.worldPosition = world;
    this.#keepOnScreen(this.decLb.node.parent!);
    return this;
  }

  setDec(text: string): this {
    this.decLb.text = text;
    return this;
  }

  /** Near the edge of the screen only the arrow stays at the place. */
  #keepOnScreen(ground: SceneNode): void {
    const room = (this.node.width - ground.width) / 2 - MARGIN;
    ground.x = clamp(-room, room, this.bg.x + ground.x) - this.bg.x;
  }
}
