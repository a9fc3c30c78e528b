interface Registration {
  call: Function;
  target: object;
  bound: readonly unknown[];
}

/** The event listeners of one scene, environment or other scope. */
export class EventScope {
  /** Sets, because listeners may come and go while an event is emitted. */
  private lists = new Map<string, Set<Registration>>();

  on(name: string, call: Function, target: object, bound: readonly unknown[] = []): void {
    const list = this.lists.get(name) ?? new Set();
    this.lists.set(name, list.add({ call, target, bound }));
  }

  offId(name: string): void {
    this.lists.get(name)?.clear();
  }

  offTarget(target: object): void {
    for (const list of this.lists.values())
      for (const registration of list) if (registration.target === target) list.delete(registration);
  }

  emit(name: string, args: readonly unknown[] = []): void {
    for (const { call, target, bound } of this.lists.get(name) ?? []) call.apply(target, [...bound, ...args]);
  }
}
