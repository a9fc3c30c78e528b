import { expect, test, vi } from 'vitest';
import { MemoryStore } from './MemoryStore';
import { PageStore } from './PageStore';
import { keepTextsIn, storage } from './storage';
import { textFiles } from './textFiles';
import type { TextStore } from './TextStore';

/** A browser's storage with room for 40 characters. */
class SmallStorage {
  getItem(key: string): string | null {
    return Object.hasOwn(this, key) ? ((this as Record<string, unknown>)[key] as string) : null;
  }
  setItem(key: string, text: string): void {
    if (text.length > 40) throw new Error('it is full');
    Object.assign(this, { [key]: text });
  }
  removeItem(key: string): void {
    delete (this as Record<string, unknown>)[key];
  }
}

const stores: [string, () => TextStore][] = [
  ['in memory', () => new MemoryStore()],
  ['of a page', () => new PageStore(new SmallStorage() as unknown as Storage)],
];

test.each(stores)('a store %s finds, replaces and removes texts', (_, make) => {
  const store = make();
  expect([store.get('CODE'), store.get('constructor'), store.keys()]).toEqual([null, null, []]);
  store.set('CODE', '1');
  store.set('CODE', '');
  store.set('files/db/玩家 7', '{"a":1}');
  expect([store.get('CODE'), store.get('files/db/玩家 7')]).toEqual(['', '{"a":1}']);
  expect(store.keys().sort()).toEqual(['CODE', 'files/db/玩家 7']);
  store.remove('CODE');
  store.remove('CODE');
  expect(store.get('CODE')).toBeNull();
});

test('PageStore keeps a text that the full browser storage refuses until the run ends', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const store = new PageStore(new SmallStorage() as unknown as Storage);
  store.set('cache', 'old');
  store.set('cache', 'new'.repeat(20));
  expect([store.get('cache'), store.keys()]).toEqual(['new'.repeat(20), ['cache']]);
  store.set('cache', 'short');
  expect(store.get('cache')).toBe('short');
  expect(warn).toHaveBeenCalledOnce();
  warn.mockRestore();
});

test('textFiles writes, lists and removes files in the current storage', () => {
  keepTextsIn(new MemoryStore());
  const player = `${textFiles.root}/db/7`;
  expect([textFiles.hasFolder(player), textFiles.read(`${player}/default`)]).toEqual([false, null]);
  textFiles.makeFolder(player);
  expect([textFiles.hasFolder(player), textFiles.hasFolder(`${textFiles.root}/db`)]).toEqual([true, true]);
  textFiles.write(`${player}/default`, '{}');
  textFiles.write(`${player}0/default`, 'of another');
  expect([textFiles.has(`${player}/default`), textFiles.has(player)]).toEqual([true, false]);
  textFiles.write(`${player}/deep/file`, '');
  expect([textFiles.list(player), textFiles.list(`${player}/deep/`)]).toEqual([['default'], ['file']]);
  textFiles.removeFolder(player);
  expect([textFiles.hasFolder(player), textFiles.has(`${player}/default`)]).toEqual([false, false]);
  expect(storage.keys()).toEqual([`${player}0/default`]);
});
