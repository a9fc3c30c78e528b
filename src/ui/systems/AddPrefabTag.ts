import { component } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';

declare global {
  interface Components {
    AddPrefabTag: AddPrefabTag;
  }
}

/** On the root of a screen's prefab: makes each `AddPrefabComp` in the screen add its prefab automatically. */
@component('AddPrefabTag')
export class AddPrefabTag extends BaseComponent {}
