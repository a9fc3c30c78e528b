export const IS_NULL = (value: unknown): value is null | undefined => value === null || value === undefined;
export const IS_NUM_VALUE = (value: unknown): value is number =>
  typeof value === 'number' && !Number.isNaN(value);
export const IS_STR_VALUE = (value: unknown): value is string => typeof value === 'string' && value !== '';

export const betweer = (min: number, max: number, value: number): boolean => min <= value && value <= max;
export const clamp = (min: number, max: number, value: number): number => Math.max(min, Math.min(max, value));

export const sumArr = (values?: readonly number[] | null): number =>
  values?.reduce((sum, value) => sum + value, 0) ?? 0;

/** Wraps a value in the form in which errors are logged. */
export const ErrorReject = <T>(stack: T): { stack: T } => ({ stack });

/** A deep copy. Copies of objects are plain objects, with the fields of their classes too. */
export function clone<T>(value: T): T {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) return value.map(clone) as T;
  const copy: Record<string, unknown> = {};
  for (const name in value) copy[name] = clone(value[name]);
  return copy as T;
}

/** A deep copy without what JSON cannot hold. */
export const cloneByJSON = <T>(value: T): T => JSON.parse(JSON.stringify(value)) as T;
