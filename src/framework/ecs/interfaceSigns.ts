/** A screen with tabs, each the screen of a system. */
interface ISysIdTabEntity {
  childSysIds?: number[];
  switchTabBySysId(sysId: number, param?: unknown): unknown;
  getDefaultSwitchSysId?(): number;
}

/** What a class with each sign provides. Modules with signs of their own add them to this interface. */
export interface TaggedInterfaces {
  /** Methods bound to message ids. */
  IS_IBind: object;
  IS_IUpdate: { update(dt: number): void };
  IS_ILateUpdate: { lateUpdate(dt: number): void };
  IS_ISysIdTabEntity: ISysIdTabEntity;
}

export type InterfaceSign = keyof TaggedInterfaces;

const SIGNS = Symbol('interface signs');
type Tagged = { [SIGNS]?: readonly InterfaceSign[] };

/** Class decorator: says which interfaces the class provides, in addition to those of its base classes. */
export function regInterfaceSign(...signs: InterfaceSign[]) {
  return (type: Function): void => {
    const value = [...((type as Tagged)[SIGNS] ?? []), ...signs];
    Object.defineProperty(type, SIGNS, { value, configurable: true });
  };
}

export function isInterface<S extends InterfaceSign>(
  object: unknown,
  sign: S,
): object is TaggedInterfaces[S] {
  const type = (object as object | null | undefined)?.constructor as Tagged | undefined;
  return type?.[SIGNS]?.includes(sign) ?? false;
}
