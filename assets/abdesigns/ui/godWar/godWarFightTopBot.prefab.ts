import { part } from './bracket';
import { eight } from './pieces';

const [root, map] = part(eight(), true);
export default root.with('GodWarFightTopBotView', { map });
