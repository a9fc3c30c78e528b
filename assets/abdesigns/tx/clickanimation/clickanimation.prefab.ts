import { image } from '../../../kit';
import { SCREEN } from '../../../kit/measures';
import { clip, node } from '../../../prefab';

const ART = 'tx/clickanimation';

/** As large as the screen, to receive every touch. The game moves "Node" to the place where a finger is lifted. */
const root = node({ size: SCREEN }, [
  node({ name: 'Node', opacity: 0 }, [
    image(`${ART}/click_ring`, { name: 'ring' }),
    ...Array.from({ length: 5 }, (_, i) => image(`${ART}/click_spark`, { name: `spark${i}` })),
  ]),
]);
root.with('Widget', { isAlignTop: true, isAlignBottom: true, isAlignLeft: true, isAlignRight: true });

export default root.with('ClipPlayer', { clips: [clip(`${ART}/clickRing`)] });
