interface Watcher {
  /** Called after a watched field got a new value. */
  changed(field: string): void;
}

const watchedFields = new WeakMap<object, string[]>();

/** The watched fields that a class itself declares, without those of its bases. */
export function watchedFieldsOf(prototype: object): readonly string[] {
  return watchedFields.get(prototype) ?? [];
}

/**
 * A field that reports each new value to its owner: `@watched type = SpriteType.SIMPLE;` calls `changed('type')`. The
 * initial value from the class does not count as a change.
 */
export function watched(prototype: Watcher, field: string): void {
  const slot = Symbol(field);
  watchedFields.set(prototype, [...watchedFieldsOf(prototype), field]);
  Object.defineProperty(prototype, field, {
    get(this: Record<symbol, unknown>) {
      return this[slot];
    },
    set(this: Record<symbol, unknown> & Watcher, value: unknown) {
      if (value === this[slot]) return;
      const isFirst = !(slot in this);
      this[slot] = value;
      if (!isFirst) this.changed(field);
    },
    enumerable: true,
    configurable: true,
  });
}
