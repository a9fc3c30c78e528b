import type { Content } from '../content';
import { abyssEnemies } from './abyss';
import { campaignEnemies } from './campaign';

/** What enemies on boards are like. */
export default { ChapAttr: [...campaignEnemies, ...abyssEnemies] } satisfies Content;
