import { part } from './bracket';
import { four } from './pieces';

const [root, map] = part(four());
export default root.with('GodWarFightFinalView', { map });
