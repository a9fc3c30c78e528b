/** A screen with tabs, each the screen of a system. */
interface ISysIdTabEntity {
  childSysIds?: number[];
  switchTabBySysId(sysId: number, param?: unknown): unknown;
  getDefaultSwitchSysId?(): number;
}

/** What a class with the tag provides. Who brings a tag of his own declares it there. */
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

/** Marks a class as providing interfaces, besides those of its bases and of earlier marks. */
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
