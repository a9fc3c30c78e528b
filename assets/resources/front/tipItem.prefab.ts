import { tip } from '../../kit';
import { clip, node } from '../../prefab';

/** A short message of the launch. */
export default node({ size: [600, 76] }, [tip('', { name: 'img_bg', width: 600 })]).with('ClipPlayer', {
  clips: [clip('resources/front/tipFloat')],
});
