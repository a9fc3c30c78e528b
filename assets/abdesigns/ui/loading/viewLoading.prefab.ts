import { image, screen } from '../../../kit';
import { clip } from '../../../prefab';

/** Shown over the current screen while the next one loads. */
const ring = image('resources/net/wait');
ring.with('ClipPlayer', { clips: [clip('resources/net/turn')], autoPlay: true });
const root = screen(ring);
root.with('InputBlocker');

export default root;
