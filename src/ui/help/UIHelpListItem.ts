import { Component, component, type Label } from '../../engine';

declare global {
  interface Components {
    'Help/UIHelpListItem': UIHelpListItem;
  }
}

/** A paragraph of a help page. */
@component('Help/UIHelpListItem')
export class UIHelpListItem extends Component {
  rtext!: Label;

  setText(text: string): void {
    this.rtext.text = text;
  }
}
