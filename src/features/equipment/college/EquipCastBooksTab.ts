import { Entity } from '../../../framework/ecs/Entity';
import { EquipCastBookItem } from './EquipCastBookItem';
import type { EquipCastBooksView } from './EquipCastBooksView';

/** The courses of one place of equipment: its prefab knows which they are. */
export abstract class EquipCastBooksTab extends Entity<EquipCastBooksView> {
  override isOcclusion = false;

  getAllItems(): EquipCastBookItem[] {
    return this.view.itemsNode.children.flatMap((node) => node.getComponent(EquipCastBookItem) ?? []);
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}
}
