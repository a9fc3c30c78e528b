import { part } from '../godWar/bracket';
import { eight } from '../godWar/pieces';

const [root, map] = part(eight(), true);
export default root.with('GodWarCrossFightGroupView', { map });
