/* What the game uses of newer browsers, for those from 2022 on. It runs before all other code. */

type Missing = Record<string, (this: unknown[], ...args: never[]) => unknown>;

const arrays: Missing = {
  toReversed() {
    return [...this].reverse();
  },
  toSorted(compare: (a: unknown, b: unknown) => number) {
    return [...this].sort(compare);
  },
  with(at: number, value: unknown) {
    const copy = [...this];
    copy[at < 0 ? at + copy.length : at] = value;
    return copy;
  },
  at(at: number) {
    return this[at < 0 ? at + this.length : at];
  },
  findLast(test: (value: unknown, at: number, all: unknown[]) => boolean) {
    return [...this].reverse().find((value, at) => test(value, this.length - 1 - at, this));
  },
  findLastIndex(test: (value: unknown, at: number, all: unknown[]) => boolean) {
    for (let at = this.length - 1; at >= 0; at--) if (test(this[at], at, this)) return at;
    return -1;
  },
};

for (const [name, value] of Object.entries(arrays))
  if (!(name in Array.prototype))
    Object.defineProperty(Array.prototype, name, { value, configurable: true, writable: true });

if (typeof Object.hasOwn !== 'function') {
  const value = (object: object, name: PropertyKey) => Object.prototype.hasOwnProperty.call(object, name);
  Object.defineProperty(Object, 'hasOwn', { value, configurable: true, writable: true });
}

export {};
