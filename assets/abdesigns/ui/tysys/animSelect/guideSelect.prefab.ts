import { image } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/** "Take this one": on the cells that the first boards speak of. */
export default node({ size: [100, 100] }, [
  image('ui/tysys/animSelect/ring', { name: 'ring', tint: '#FFDB6B' }),
]).with('ClipPlayer', { clips: [clip('ui/tysys/animSelect/touched')] });
