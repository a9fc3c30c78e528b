import { component, type SceneNode } from '../../engine';
import { GodWarFightHostView } from './GodWarFightHostView';
import { CROSS_WAR } from './wars';

declare global {
  interface Components {
    GodWarCrossFightView: GodWarCrossFightView;
  }
}

@component('GodWarCrossFightView')
export class GodWarCrossFightView extends GodWarFightHostView {
  protected readonly war = CROSS_WAR;
  tabNode!: SceneNode;
}
