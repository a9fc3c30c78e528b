import { expect, test } from 'vitest';
import { DataList } from './DataList';
import { DataQueue } from './DataQueue';
import { DataSet } from './DataSet';
import { ePoolType, type PoolObject, PoolManager } from './PoolManager';

test('DataList adds, removes, inserts, sorts and finds values', () => {
  const list = new DataList([1, 9]);
  list.addRange([10, 9]);
  expect([list.get(9), list.removeAt(4), list.removeAt(-1), list.remove(7)]).toEqual([
    undefined,
    false,
    false,
    true,
  ]);
  list.remove(9);
  list.insert(1, 2);
  list.insert(99, 3);
  expect(list.toArray()).toEqual([1, 2, 10, 9, 3]);
  list.sort();
  expect(`${list}`).toBe('data[1,10,2,3,9,]');
  list.sortFun((a, b) => b - a);
  expect([list.getFirst(), list.getLast(), list.indexOf(3), list.contains(4)]).toEqual([10, 1, 2, false]);
  list.random();
  expect(list.toArray().sort((a, b) => a - b)).toEqual([1, 2, 3, 9, 10]);
});

test('DataQueue gives the value that came first', () => {
  const queue = new DataQueue<string>();
  ['a', 'b', 'c', 'b'].forEach((name) => queue.push(name));
  expect([queue.remove('b'), queue.remove('x'), `${queue}`]).toEqual([true, true, 'a,c,b']);
  expect([queue.pop(), queue.count, queue.getData()]).toEqual(['a', 2, ['c', 'b']]);
  queue.clear();
  expect(queue.pop()).toBeUndefined();
});

test('DataSet keeps the order in which values came', () => {
  const set = new DataSet<number>();
  [3, 1, 3, 2].forEach((value) => set.add(value));
  expect([set.remove(1), set.remove(1), set.count, `${set}`]).toEqual([true, false, 2, 'data:[3,2,]']);
});

test('PoolManager gives the object that rested longest, cleared', () => {
  class Cell implements PoolObject {
    isClear = true;
    constructor(private readonly pool = ePoolType.DataSheepCell as number) {}
    reset(): void {
      this.isClear = true;
    }
    getPoolId(): number {
      return this.pool;
    }
  }
  const pools = new PoolManager();
  const [first, second, lonely] = [new Cell(), new Cell(), new Cell(-1)];
  for (const cell of [first, lonely, second]) {
    cell.isClear = false;
    pools.toPool(cell);
  }
  expect([`${pools}`, lonely.isClear]).toEqual([' type:6 count:2', true]);
  const given = [1, 2, 3].map(() => pools.fromPool(Cell, ePoolType.DataSheepCell));
  expect(given[0]).toBe(first);
  expect(given[1]).toBe(second);
  expect([lonely, first, second]).not.toContain(given[2]);
  expect(first.isClear).toBe(true);
});
