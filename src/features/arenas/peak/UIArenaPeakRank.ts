import { component } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import type { UIArenaPeakRankMain } from './UIArenaPeakRankMain';

declare global {
  interface Components {
    'arenaPeak/UIArenaPeakRank': UIArenaPeakRank;
  }
}

@component('arenaPeak/UIArenaPeakRank')
export class UIArenaPeakRank extends EntityView {
  uiRank!: UIArenaPeakRankMain;
}
