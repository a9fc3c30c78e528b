import { component, type ScrollView } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';

declare global {
  interface Components {
    DynamicSnapshotComp: DynamicSnapshotComp;
  }
}

@component('DynamicSnapshotComp')
export class DynamicSnapshotComp extends EntityView {
  root!: ScrollView;
}
