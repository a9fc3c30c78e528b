/** Unique values in the order in which they came. */
export class DataSet<T> {
  private readonly data = new Set<T>();

  get count(): number {
    return this.data.size;
  }

  add(value: T): void {
    this.data.add(value);
  }

  /** False when the value was not there. */
  remove(value: T): boolean {
    return this.data.delete(value);
  }

  clear(): void {
    this.data.clear();
  }

  forEach(visit: (value: T) => void): void {
    for (const value of this.data) visit(value);
  }

  toString(): string {
    return `data:[${[...this.data].map((value) => `${value},`).join('')}]`;
  }
}
