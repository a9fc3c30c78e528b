import { type FSWatcher, readdirSync, statSync, watch } from 'node:fs';
import { join } from 'node:path';

/** Milliseconds to wait for further changes, because editors write a file in several steps. */
const SETTLING = 30;

/**
 * Calls back shortly after files in these folders have changed, including folders that are created later. Returns a
 * function that ends the watch.
 */
export function watchFolders(folders: readonly string[], changed: () => void): () => void {
  const watchers = new Map<string, FSWatcher>();
  let timer: NodeJS.Timeout | undefined;
  const notice = (): void => {
    clearTimeout(timer);
    timer = setTimeout(changed, SETTLING);
  };
  const follow = (folder: string): void => {
    if (watchers.has(folder)) return;
    try {
      const watcher = watch(folder, (_event, name) => {
        if (name !== null && isFolder(join(folder, name))) follow(join(folder, name));
        notice();
      });
      watcher.on('error', () => {}); // the folder is gone
      watcher.on('close', () => watchers.delete(folder));
      watchers.set(folder, watcher);
      for (const entry of readdirSync(folder, { withFileTypes: true }))
        if (entry.isDirectory()) follow(join(folder, entry.name));
    } catch (error) {
      // Folders may disappear while somebody switches branches.
      if ((error as NodeJS.ErrnoException).code !== 'ENOENT')
        console.error(`${folder} is not watched:`, error);
    }
  };
  folders.forEach(follow);
  return () => {
    clearTimeout(timer);
    for (const watcher of watchers.values()) watcher.close();
  };
}

const isFolder = (path: string): boolean => statSync(path, { throwIfNoEntry: false })?.isDirectory() ?? false;
