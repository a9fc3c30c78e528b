import { shuffle } from '../common/shuffle';
import { removeFirst } from './removeFirst';

export class DataList<T> {
  /** Uses the given array itself, not a copy. */
  constructor(private readonly data: T[] = []) {}

  get count(): number {
    return this.data.length;
  }

  get(index: number): T | undefined {
    return this.data[index];
  }

  getFirst(): T | undefined {
    return this.data[0];
  }

  getLast(): T | undefined {
    return this.data.at(-1);
  }

  add(element: T): void {
    this.data.push(element);
  }

  addRange(elements: readonly T[]): void {
    for (const element of elements) this.data.push(element);
  }

  /** Puts the element before the one at the index, or at the end. */
  insert(index: number, element: T): void {
    this.data.splice(index, 0, element);
  }

  /** Always returns true, even when there was nothing to remove. */
  remove(element: T): true {
    removeFirst(this.data, element);
    return true;
  }

  removeAt(index: number): boolean {
    if (index < 0 || index >= this.count) return false;
    this.data.splice(index, 1);
    return true;
  }

  clear(): void {
    this.data.length = 0;
  }

  contains(element: T): boolean {
    return this.data.includes(element);
  }

  indexOf(element: T): number {
    return this.data.indexOf(element);
  }

  lastIndexOf(element: T): number {
    return this.data.lastIndexOf(element);
  }

  /** Sorts the elements as texts: 10 comes before 9. */
  sort(): void {
    this.data.sort();
  }

  sortFun(compare: (a: T, b: T) => number): void {
    this.data.sort(compare);
  }

  reverse(): void {
    this.data.reverse();
  }

  random(): void {
    shuffle(this.data);
  }

  toArray(): T[] {
    return [...this.data];
  }

  toString(): string {
    return `data[${this.data.map((element) => `${element},`).join('')}]`;
  }
}
