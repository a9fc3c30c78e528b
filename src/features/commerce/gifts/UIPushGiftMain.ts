import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    UIPushGiftMain: UIPushGiftMain;
  }
}

/** For layouts of gifts that need no code. */
@component('UIPushGiftMain')
export class UIPushGiftMain extends EntityView {}
