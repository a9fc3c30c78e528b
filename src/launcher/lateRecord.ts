/**
 * A record that the start of the game fills. Whoever asks for an entry too early hears which one; those named here may
 * be missing.
 */
export function lateRecord<T extends object>(name: string, mayMiss: readonly (keyof T & string)[]): T {
  const missing = new Proxy(
    {},
    {
      get(_target, key) {
        // Other names are asked by tools that look at objects.
        if (typeof key === 'symbol' || !/^[A-Z]/.test(key) || (mayMiss as readonly string[]).includes(key))
          return undefined;
        throw new Error(`${name}.${key} is asked for before the start has filled it`);
      },
    },
  );
  return Object.create(missing) as T;
}
