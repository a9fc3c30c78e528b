import { isValid } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { AddPrefabComp, AddPrefabStage } from './AddPrefabComp';
import { AddPrefabTag } from './AddPrefabTag';

/** Runs every `AddPrefabComp` on screens with an `AddPrefabTag`. */
@regSystem('AddPrefabSystem')
export class AddPrefabSystem extends System {
  filter({ node }: Entity): boolean {
    return isValid(node) && node.getComponent(AddPrefabTag) !== null;
  }

  override onEntityInit(entity: Entity): void {
    addParts(entity, AddPrefabStage.Init);
  }

  override onEntityEnter(entity: Entity): void {
    addParts(entity, AddPrefabStage.Enter);
  }
}

/** Goes through the nodes level by level, so that outer parts load first. */
function addParts(entity: Entity, stage: AddPrefabStage): void {
  const open = [entity.node];
  for (const node of open) {
    if (!isValid(node)) continue;
    for (const part of node.getComponents(AddPrefabComp))
      if (part.enabled && part.addStage === stage) void part.addView(entity);
    open.push(...node.children);
  }
}
