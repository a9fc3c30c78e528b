import type { Content } from '../content';
import { withWays } from '../ways';
import * as files from './files';

export { skillEffects } from './skilleffect';

/** All tables, by the name of the file that contains them. */
export const tableFiles: Record<string, Content> = withWays({ ...files });
