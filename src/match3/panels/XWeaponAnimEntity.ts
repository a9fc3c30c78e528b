import { type CommonEffect, XiaoCommonAnimEntity } from '../boardEffects';
import { regClassNameSign } from '../../framework/ecs/classSigns';

export interface WeaponEffect extends CommonEffect {
  /** It has ended. */
  func?: (() => void) | null;
}

/** A carried weapon is used. */
@regClassNameSign('XWeaponAnimEntity')
export class XWeaponAnimEntity extends XiaoCommonAnimEntity<WeaponEffect> {
  protected override end(): void {
    this.param.func?.();
    super.end();
  }
}
