import { component } from '../../engine';
import { BaseComponent } from './BaseComponent';

declare global {
  interface Components {
    EntityView: EntityView;
  }
}

/** Stands on the root of a screen's prefab. Derive from it and declare the fields that the prefab binds. */
@component('EntityView', { single: true })
export class EntityView extends BaseComponent {}
