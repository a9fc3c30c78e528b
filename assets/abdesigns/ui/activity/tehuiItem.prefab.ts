import { node } from '../../../prefab';
import { offerRow } from './offerRow';

const picture = node({ name: 'icon', at: [-276, -4], size: [96, 96] });
picture.with('Sprite');

export default offerRow({ items: 'content', points: 'Layout', picture });
