import { panel, popup } from '../../../kit';
import { node } from '../../../prefab';

/* The details of a stone, without actions. */

const place = node({ name: 'stoneInfoNode1', at: [0, -34] });
export default popup(panel({ name: 'infoNode', title: 7104028, size: [440, 800] }, [place]));
