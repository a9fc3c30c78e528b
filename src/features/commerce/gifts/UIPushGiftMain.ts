import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    UIPushGiftMain: UIPushGiftMain;
  }
}

/** The component of gift screens without code of their own. */
@component('UIPushGiftMain')
export class UIPushGiftMain extends EntityView {}
