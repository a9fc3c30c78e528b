import { screen } from '../../../kit';
import { dark } from '../../../kit/guide';

const veil = dark();
veil.node.source.fields.hidden = true;

export default screen(veil).with('GuideMaskView', { holloOut: veil });
