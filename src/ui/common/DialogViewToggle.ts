import { component, type Label, type Toggle } from '../../engine';
import { DialogView } from './DialogView';

declare global {
  interface Components {
    DialogViewToggle: DialogViewToggle;
  }
}

@component('DialogViewToggle')
export class DialogViewToggle extends DialogView {
  ToggleBtn!: Toggle;
  toggleLabel!: Label;

  setToggleLabel(text: string): void {
    this.toggleLabel.text = text;
  }
}
