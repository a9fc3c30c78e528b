import { image } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/** The light with which the tutorial marks cells on the first boards. */
export default node({ size: [100, 100] }, [
  image('ui/tysys/animSelect/ring', { name: 'ring', tint: '#FFDB6B' }),
]).with('ClipPlayer', { clips: [clip('ui/tysys/animSelect/touched')] });
