import type { ATYPE } from '../../base/ATYPE';

/** Applies a decorator for many activity types: `@forTypes(BindActOpen, [ATYPE.Level, ATYPE.Login])`. */
export const forTypes =
  <M>(
    bind: (type: ATYPE) => (target: object, name: string, method: TypedPropertyDescriptor<M>) => void,
    types: readonly ATYPE[],
  ) =>
  (target: object, name: string, method: TypedPropertyDescriptor<M>): void => {
    for (const type of types) bind(type)(target, name, method);
  };
