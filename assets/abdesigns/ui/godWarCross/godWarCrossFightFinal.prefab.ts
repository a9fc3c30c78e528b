import { part } from '../godWar/bracket';
import { champion, eight } from '../godWar/pieces';

// the champion stands in the place of the two finalists, of whom only the match is shown
const [root, map] = part([champion(1.5), ...eight(112)]);
export default root.with('GodWarCrossFightFinalView', { map });
