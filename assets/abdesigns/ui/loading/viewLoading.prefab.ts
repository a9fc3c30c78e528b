import { image, screen } from '../../../kit';
import { clip } from '../../../prefab';

/** A screen loads, above the one that the player comes from. */
const ring = image('resources/net/wait');
ring.with('ClipPlayer', { clips: [clip('resources/net/turn')], autoPlay: true });
const root = screen(ring);
root.with('InputBlocker');

export default root;
