import { component, type SceneNode } from '../../engine';
import { GodWarFightHostView } from './GodWarFightHostView';
import { LOCAL_WAR } from './wars';

declare global {
  interface Components {
    GodWarFightView: GodWarFightView;
  }
}

@component('GodWarFightView')
export class GodWarFightView extends GodWarFightHostView {
  protected readonly war = LOCAL_WAR;
  tab!: SceneNode;
}
