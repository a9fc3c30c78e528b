import type { Content } from '../content';
import { withWays } from '../ways';
import * as files from './files';

export { skillEffects } from './skilleffect';

/** Every feature's tables, by the file they stand in. */
export const tableFiles: Record<string, Content> = withWays({ ...files });
