import { type Button, Component, component, type Label } from '../../engine';

declare global {
  interface Components {
    PulldownBoxButton: PulldownBoxButton;
  }
}

/** The button of a `PulldownBox`; in easy mode also its rows. */
@component('PulldownBoxButton')
export class PulldownBoxButton extends Component {
  btn!: Button;
  btnText!: Label;
}
