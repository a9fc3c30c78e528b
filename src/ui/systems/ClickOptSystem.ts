import { isValid } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { regSystem } from '../../framework/ecs/systemClasses';
import { GameMgr } from '../../framework/hub/GameMgr';
import { LOG } from '../../base/LOG';
import { SysCId, SysId } from '../../base/SysDefine';
import { ClickOpenParent, ClickOptComp, type ClickOptItem } from './ClickOptComp';
import { ClickOptIds } from './OptDefine';
import { OptSystem } from './OptSystem';

/** Makes the buttons in a `ClickOptComp` close their screen or open others. */
@regSystem('ClickOptSystem')
export class ClickOptSystem extends OptSystem {
  filter({ node }: Entity): boolean {
    return isValid(node) && node.getComponent(ClickOptComp) !== null;
  }

  override onEntityInit(entity: Entity): void {
    for (const { optItems } of entity.node.getComponents(ClickOptComp))
      for (const item of optItems)
        if (isValid(item.target)) item.target.on('click', () => clicked(entity, item), entity);
  }
}

function clicked(entity: Entity, item: ClickOptItem): void {
  switch (item.id ?? ClickOptIds.closeSelf) {
    case ClickOptIds.closeSelf:
      return entity.dispose();
    case ClickOptIds.openSysId:
      return open(entity, item, item.openSysId ?? SysId.S1, item.isFromSelf);
    case ClickOptIds.openSysCId:
      return open(entity, item, item.openSysCId ?? SysCId.Login);
  }
}

function open(entity: Entity, item: ClickOptItem, sysId: number, isFromSelf = false): void {
  if (item.openCondition && !callMethod(entity, item.openConditionFuncName, true)) return;
  const param = item.openParam ? callMethod(entity, item.genParamFuncName) : undefined;
  const { openParent = ClickOpenParent.Self, openStage = 'ST_Default' } = item;
  const hub = GameMgr.inst;
  if (openParent === ClickOpenParent.Self) {
    void hub.sendMsgToCreater(sysId, param, entity, item.viewParent);
    return;
  }
  const stage = openParent === ClickOpenParent.Canvas ? 'ST_Canvas' : 'ST_World';
  if (isFromSelf) void hub.sendMsgToCreaterWithFrom(entity, sysId, param, stage, openStage);
  else void hub.sendMsgToCreater(sysId, param, stage, openStage);
}

/** Calls the entity's method of this name; returns `otherwise` if there is none. */
function callMethod(entity: Entity, name = '', otherwise?: unknown): unknown {
  const method = (entity as unknown as Record<string, unknown>)[name];
  if (typeof method === 'function') return method.call(entity);
  LOG.E('ClickOptSystem', `实体${entity.csSign} 获取 ${name} 方法失败`);
  return otherwise;
}
