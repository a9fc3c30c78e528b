interface Watcher {
  /** Called after a watched field got another value. */
  changed(field: string): void;
}

const watchedFields = new WeakMap<object, string[]>();

/** The watched fields that a class itself declares. */
export function watchedFieldsOf(prototype: object): readonly string[] {
  return watchedFields.get(prototype) ?? [];
}

/**
 * A field whose owner must hear of each new value: `@watched type = SpriteType.SIMPLE;` calls
 * `changed('type')`. The value that the class itself gives counts as no change.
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
