import { assetItem, screen } from '../../../kit';
import { clip, node } from '../../../prefab';

const item = assetItem({ name: 'assetItem' });
const targetNode = node({ name: 'icon' }, [item]);
targetNode.with('ClipPlayer', { clips: [clip('ui/flyIcon/landed')] });

const root = screen(targetNode);
// the screen below stays visible and usable
root.with('EntitySettingComp', { isOcclusion: false, blockInputEvt: false });

export default root.with('FlyIconView', { targetNode, mulIconInterval: 0.12, duration: 0.55, endScl: 0.4 });
