import { Handle } from '../../../assets/prefab/Handle';
import { writePrefab } from '../../../assets/prefab/writePrefab';
import type { Reader } from '../Made';

export const read: Reader = (root: unknown, path) => {
  if (!(root instanceof Handle))
    throw new Error('it does not export its root node. Write `export default node(…)`');
  return { data: writePrefab(root, path.slice(path.lastIndexOf('/') + 1)) };
};
