import { component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    ComboxItem: ComboxItem;
  }
}

/** A row of a `Combox`. */
@component('ComboxItem')
export class ComboxItem extends BaseComponent {
  label!: Label;
  onClickItem: (() => void) | null = null;

  override onLoad(): void {
    this.node.on('click', () => this.onClickItem?.(), this);
  }

  getLabelStr(): string {
    return this.label.text;
  }
}
