import { panel, popup } from '../../../../kit';
import { node } from '../../../../prefab';

/* The details of a stone that the player owns. */

const place = node({ name: 'stoneInfoNode1', at: [0, -34] });
export default popup(panel({ name: 'parent', title: 7104028, size: [440, 800] }, [place]));
