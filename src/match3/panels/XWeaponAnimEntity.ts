import { type CommonEffect, XiaoCommonAnimEntity } from '../boardEffects';
import { regClassNameSign } from '../../framework/ecs/classSigns';

export interface WeaponEffect extends CommonEffect {
  /** Called when the effect has ended. */
  func?: (() => void) | null;
}

/** The effect of a carried weapon. */
@regClassNameSign('XWeaponAnimEntity')
export class XWeaponAnimEntity extends XiaoCommonAnimEntity<WeaponEffect> {
  protected override end(): void {
    this.param.func?.();
    super.end();
  }
}
