import { component } from '../../engine';
import { MainClickScale } from '../../launcher/widgets/MainClickScale';

declare global {
  interface Components {
    ClickScale: ClickScale;
  }
}

/** What the game's prefabs call it. */
@component('ClickScale')
export class ClickScale extends MainClickScale {}
