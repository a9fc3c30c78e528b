import { type Button, component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakEmbattleEnter': UIArenaPeakEmbattleEnter;
  }
}

@component('arenaPeak/UIArenaPeakEmbattleEnter')
export class UIArenaPeakEmbattleEnter extends EntityView {
  btnAttack!: Button;
  btnDefend!: Button;
}
