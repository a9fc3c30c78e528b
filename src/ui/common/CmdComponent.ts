/*
 * Connects two buttons and a text field with callbacks that its owner sets.
 */
import { type Button, component, type EditBox } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    CmdComponent: CmdComponent;
  }
}

@component('CmdComponent')
export class CmdComponent extends BaseComponent {
  confirmButton!: Button;
  cancleButton!: Button;
  text!: EditBox;

  confirmListener: (() => void) | null = null;
  cancelListener: (() => void) | null = null;

  get inputText(): string {
    // Reads what the label shows; without a label the text is empty.
    return this.text.textLabel?.text ?? '';
  }

  override start(): void {
    // The listener is looked up at each tap, so it may be set or replaced after `start`.
    this.confirmButton.node.on('click', () => this.confirmListener?.(), this);
    this.cancleButton.node.on('click', () => this.cancelListener?.(), this);
  }
}
