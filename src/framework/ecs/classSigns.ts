/** Symbol fields are inherited: a class without a sign of its own answers with its nearest base's. */
const SIGN = Symbol('class sign');

/** Gives a class the name under which the framework keeps and logs it, by convention the class's own. */
export function regClassNameSign(sign: string) {
  return (type: Function): void => {
    Object.defineProperty(type, SIGN, { value: sign });
  };
}

export function getCtorClassNameSign(type: Function | null | undefined): string {
  if (!type) return '';
  const sign = (type as { [SIGN]?: string })[SIGN];
  if (sign === undefined) throw new Error(`${type.name} 未注册类名标识`);
  return sign;
}

export function getObjectClassNameSign(object: object | null | undefined): string {
  return object ? getCtorClassNameSign(object.constructor) : '';
}
