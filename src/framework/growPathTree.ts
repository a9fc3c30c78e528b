/** A node of the tree: `head` is the folder's path. */
interface Folder {
  head: string;
  [member: string]: unknown;
}

/** Pictures are loaded by the path of their frame, everything else by its own path. */
const member = (path: string, ending: string) =>
  ending === 'png' || ending === 'jpg' ? { spriteFrame: `${path}/spriteFrame` } : path;

/**
 * Builds the tree of asset paths from lines like "<depth> <name> <ending>:<file>,<file> ...",
 * one for each folder, parents first. A folder's files are added when the folder is first
 * used: adding all files at once takes a slow phone longer than a frame.
 */
export function growPathTree(lines: string): Record<string, Folder> {
  const roots: Record<string, Folder> = {};
  const above: Folder[] = [];
  for (const line of lines.split('\n')) {
    const [depth, name, ...files] = line.split(' ') as [string, string, ...string[]];
    const parent = above[Number(depth) - 1];
    const folder: Folder = { head: parent ? `${parent.head}/${name}` : name };
    const opened = (): Folder => {
      for (const list of files.splice(0)) addFiles(folder, list);
      return folder;
    };
    Object.defineProperty(parent ?? roots, name, { get: opened, enumerable: true });
    above[Number(depth)] = folder;
  }
  return roots;
}

function addFiles(folder: Folder, list: string): void {
  const [ending, names] = list.split(':') as [string, string];
  for (const file of names.split(',')) folder[`${file}_${ending}`] = member(`${folder.head}/${file}`, ending);
}
