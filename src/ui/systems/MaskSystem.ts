import { SpriteFrame, Veil } from '../../engine';
import type { Entity } from '../../framework/ecs/Entity';
import { System } from '../../framework/ecs/System';
import { regSystem } from '../../framework/ecs/systemClasses';
import { SystemOrder } from '../../framework/ecs/SystemOrder';
import { managers } from '../../framework/managers';
import { allBelow, staysVisible } from './allBelow';
import { backdropOf } from './backdrop';
import { WHITE } from './materials';

/** The lowest alpha of a mask that hides small lights below it. */
const DARK = 128;

/** Darkens what is below a screen, if the screen asks for it. */
@regSystem('MaskSystem')
export class MaskSystem extends System {
  override order = SystemOrder.Mask;

  override showBeforeFilter(entity: Entity): boolean {
    return entity.maskColor !== undefined;
  }

  filter(): boolean {
    return false;
  }

  override onEntityShowBefore(entity: Entity): void {
    const sprite = backdropOf(entity, 'MASK');
    if (sprite === null) return;
    sprite.frame = managers.LoadMgr.inst.get(WHITE, SpriteFrame) ?? null;
    sprite.color = entity.maskColor!;
    if (sprite.color.a >= DARK && !allBelow(entity).some(staysVisible)) sprite.node.addComponent(Veil);
  }
}
