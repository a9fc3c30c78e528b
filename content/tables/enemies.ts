import type { Content } from '../content';
import { abyssEnemies } from './abyss';
import { campaignEnemies } from './campaign';

/** The stats of the enemies in the campaign and in the abyss. */
export default { ChapAttr: [...campaignEnemies, ...abyssEnemies] } satisfies Content;
