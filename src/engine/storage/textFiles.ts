import { storage } from './storage';

/** The end of a key that stands for a folder, so that empty folders exist. */
const FOLDER = '/';

/** Text files for platforms without a disk: each is a text in `storage` with its path as the key. */
class TextFiles {
  /** The folder in which code may write. */
  readonly root = 'files';

  hasFolder(path: string): boolean {
    return storage.keys().some((key) => key.startsWith(path + FOLDER));
  }

  makeFolder(path: string): void {
    storage.set(path + FOLDER, '');
  }

  /** Removes a folder with everything in it. */
  removeFolder(path: string): void {
    for (const key of storage.keys()) if (key.startsWith(path + FOLDER)) storage.remove(key);
  }

  /** The names of the files in a folder. The path may end with a slash. */
  list(path: string): string[] {
    const start = path.endsWith(FOLDER) ? path : path + FOLDER;
    const names = storage.keys().map((key) => (key.startsWith(start) ? key.slice(start.length) : ''));
    return names.filter((name) => name !== '' && !name.includes(FOLDER));
  }

  has(path: string): boolean {
    return storage.get(path) !== null;
  }

  /** The text of a file, or null when there is none. */
  read(path: string): string | null {
    return storage.get(path);
  }

  write(path: string, text: string): void {
    storage.set(path, text);
  }
}

export const textFiles = new TextFiles();
