/** Key of a class's sign. A class without its own sign inherits that of its nearest base class. */
const SIGN = Symbol('class sign');

/** Class decorator: the name under which the framework stores and logs the class, by convention its own name. */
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
