import { part } from '../godWar/bracket';
import { champion, eight } from '../godWar/pieces';

// The champion takes the room of the two in the final: only their match is shown.
const [root, map] = part([champion(1.5), ...eight(112)]);
export default root.with('GodWarCrossFightFinalView', { map });
