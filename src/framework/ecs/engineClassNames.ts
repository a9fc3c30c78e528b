import { nameOf } from '../../engine';

/** The name under which the 2D layer knows a component or asset class; "" when it does not. */
export function getCtorCCClassName(type: Function | null | undefined): string {
  return type ? nameOf(type) : '';
}

export function getCCClassName(object: object | null | undefined): string {
  return object ? getCtorCCClassName(object.constructor) : '';
}
