import { Entity } from '../../../framework/ecs/Entity';
import { EquipCastBookItem } from './EquipCastBookItem';
import type { EquipCastBooksView } from './EquipCastBooksView';

/** A tab with the courses for one place of equipment; the prefab says which courses. */
export abstract class EquipCastBooksTab extends Entity<EquipCastBooksView> {
  override isOcclusion = false;

  getAllItems(): EquipCastBookItem[] {
    return this.view.itemsNode.children.flatMap((node) => node.getComponent(EquipCastBookItem) ?? []);
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}
}
