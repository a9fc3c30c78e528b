import { storage } from './storage';

/** Marks a folder, so that it is there while empty. */
const FOLDER = '/';

/** Text files where there is no disk: each is a text in the storage, its path the key. */
class TextFiles {
  /** The folder that may be written to. */
  readonly root = 'files';

  hasFolder(path: string): boolean {
    return storage.keys().some((key) => key.startsWith(path + FOLDER));
  }

  makeFolder(path: string): void {
    storage.set(path + FOLDER, '');
  }

  /** With all that is in it. */
  removeFolder(path: string): void {
    for (const key of storage.keys()) if (key.startsWith(path + FOLDER)) storage.remove(key);
  }

  /** The names of the files in a folder, which may end in a slash. */
  list(path: string): string[] {
    const start = path.endsWith(FOLDER) ? path : path + FOLDER;
    const names = storage.keys().map((key) => (key.startsWith(start) ? key.slice(start.length) : ''));
    return names.filter((name) => name !== '' && !name.includes(FOLDER));
  }

  has(path: string): boolean {
    return storage.get(path) !== null;
  }

  /** Null when there is no such file. */
  read(path: string): string | null {
    return storage.get(path);
  }

  write(path: string, text: string): void {
    storage.set(path, text);
  }
}

export const textFiles = new TextFiles();
