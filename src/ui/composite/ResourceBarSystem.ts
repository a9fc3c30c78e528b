import { isValid } from '../../engine';
import { EmptyParentEntity } from '../../framework/ecs/EmptyParentEntity';
import type { Entity } from '../../framework/ecs/Entity';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { ASSET } from '../../base/ASSET';
import { genAssetInfo } from '../../items/AssetHelper';
import { ResourceBarEntity } from './ResourceBarEntity';
import { type ResourceBarItem, ResourceBarsComp } from './ResourceBarsComp';

/** Adds the resource bars to screens whose root has a `ResourceBarsComp`. */
@regSystem('ResourceBarSystem')
export class ResourceBarSystem extends System {
  filter({ node }: Entity): boolean {
    return isValid(node) && node.getComponent(ResourceBarsComp) !== null;
  }

  override onEntityEnter(entity: Entity): void {
    const comp = entity.node.getComponent(ResourceBarsComp)!;
    const holder = SceneMgr.inst.activeEnv?.addEntityToParentSync(EmptyParentEntity, null, entity);
    if (!holder) return;
    holder.node = comp.parentNode;
    comp.updateBars = (list) => showBars(holder, list ?? []);
    comp.updateBars(comp.compList);
  }
}

/** Shows one bar for each entry. Spare bars are hidden and kept for a longer list. */
function showBars(holder: Entity, list: readonly ResourceBarItem[]): void {
  for (const spare of holder.children?.slice(list.length) ?? []) spare.setActive(false);
  list.forEach(({ proId = ASSET.coin, subId = 0, isShowAddBtn = false, isShowMaxBtn = false }, i) => {
    const bar = (holder.children?.[i] as ResourceBarEntity | undefined) ?? addBar(holder);
    bar?.setActive(true);
    bar
      ?.updateInfo(genAssetInfo(proId, subId, 1))
      .setIsClick(isShowAddBtn)
      .setIsMax(isShowMaxBtn);
  });
}

/** Returns null while the bars' prefab is not loaded. */
const addBar = (holder: Entity): ResourceBarEntity | null =>
  SceneMgr.inst.activeEnv?.addEntityToParentSync(ResourceBarEntity, null, holder) ?? null;
