import { shuffle } from '../common/shuffle';
import { removeFirst } from './removeFirst';

/** First in, first out. */
export class DataQueue<T> {
  private readonly data: T[] = [];

  get count(): number {
    return this.data.length;
  }

  push(element: T): void {
    this.data.push(element);
  }

  pop(): T | undefined {
    return this.data.shift();
  }

  /** Always returns true, even when there was nothing to remove. */
  remove(element: T): true {
    removeFirst(this.data, element);
    return true;
  }

  clear(): void {
    this.data.length = 0;
  }

  random(): void {
    shuffle(this.data);
  }

  /** The queue's own array, oldest first. */
  getData(): T[] {
    return this.data;
  }

  toString(): string {
    return this.data.join(',');
  }
}
