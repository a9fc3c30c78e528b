/**
 * A record that is filled when the game starts. Reading an entry before that throws an error with its name, except for
 * those in `mayMiss`, which may be undefined.
 */
export function lateRecord<T extends object>(name: string, mayMiss: readonly (keyof T & string)[]): T {
  const missing = new Proxy(
    {},
    {
      get(_target, key) {
        // Tools that inspect objects read other names.
        if (typeof key === 'symbol' || !/^[A-Z]/.test(key) || (mayMiss as readonly string[]).includes(key))
          return undefined;
        throw new Error(`${name}.${key} is asked for before the start has filled it`);
      },
    },
  );
  return Object.create(missing) as T;
}
