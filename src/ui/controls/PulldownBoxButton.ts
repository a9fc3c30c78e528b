import { type Button, Component, component, type Label } from '../../engine';

declare global {
  interface Components {
    PulldownBoxButton: PulldownBoxButton;
  }
}

/** The head of a `PulldownBox`, and its rows in easy mode. */
@component('PulldownBoxButton')
export class PulldownBoxButton extends Component {
  btn!: Button;
  btnText!: Label;
}
