import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AddPrefabTag: AddPrefabTag;
  }
}

/** Stands on the root of a screen's prefab: each `AddPrefabComp` in it adds its part by itself. */
@component('AddPrefabTag')
export class AddPrefabTag extends BaseComponent {}
