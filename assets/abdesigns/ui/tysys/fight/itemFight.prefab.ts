import { image, SCREENS } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/** The swords above a figure that can be fought. */
export default node({}, [image(`${SCREENS}/swords`, { scale: 1.35 })]).with('ClipPlayer', {
  clips: [clip('ui/tysys/fight/swords')],
});
