import { component } from '../../engine';
import { MainClickScale } from '../../launcher/widgets/MainClickScale';

declare global {
  interface Components {
    ClickScale: ClickScale;
  }
}

/** `MainClickScale` under the name that the game's prefabs use. */
@component('ClickScale')
export class ClickScale extends MainClickScale {}
