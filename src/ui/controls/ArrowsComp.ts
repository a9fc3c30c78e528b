import { type Button, component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ArrowsComp: ArrowsComp;
  }
}

/** Two arrows that lead to the previous and to the next entry. */
@component('ArrowsComp')
export class ArrowsComp extends BaseComponent {
  leftArrow!: Button;
  rightArrow!: Button;
  /** Called with true for the left arrow. */
  onArrowClick: ((isLeft: boolean) => void) | null = null;

  override onLoad(): void {
    this.leftArrow.node.on('click', () => this.onArrowClick?.(true), this);
    this.rightArrow.node.on('click', () => this.onArrowClick?.(false), this);
  }
}
