import { image } from '../../../../kit';
import { clip, node } from '../../../../prefab';

/** The light around a selected cell. */
export default node({ size: [100, 100] }, [
  image('ui/tysys/animSelect/ring', { name: 'ring', tint: '#84CEF4' }),
]).with('ClipPlayer', { clips: [clip('ui/tysys/animSelect/touched')], autoPlay: true });
