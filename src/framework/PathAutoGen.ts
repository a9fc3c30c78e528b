import { folders, type PathTree } from '../../build/paths';
import { growPathTree } from './growPathTree';

/**
 * The paths of all assets, as the asset build found them: one node per folder, one member per
 * file, whose name includes the file's ending. A path without a source does not compile.
 */
export const PathAutoGen = growPathTree(folders) as unknown as PathTree;
