import { image, screen } from '../../../kit';
import { clip, node } from '../../../prefab';

/** The client waits for the server, and so do touches; the ring comes when it takes long. */
const ring = image('resources/net/wait', { name: 'cm_loading', size: [72, 72] });
ring.with('ClipPlayer', { clips: [clip('resources/net/turn')] });

/** As large as any window. */
const shield = node({ name: 'shield', size: [4000, 2400] });
shield.with('InputBlocker', { sparesOthers: true });

export default screen(shield, node({ name: 'UI', hidden: true }, [ring]));
