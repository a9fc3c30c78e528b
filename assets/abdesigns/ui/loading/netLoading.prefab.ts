import { image, screen } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The client waits for the server. Touches go on to what lies below. */
const ring = image('resources/net/wait', { name: 'cm_loading', size: [72, 72] });
ring.with('ClipPlayer', { clips: [clip('resources/net/turn')] });

export default screen(node({ name: 'UI', hidden: true }, [ring]));
