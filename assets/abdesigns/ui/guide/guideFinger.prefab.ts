import { image } from '../../../kit';
import { hand } from '../../../kit/guide';
import { node } from '../../../prefab';

const bgNode = image('ui/guide/img/hole', { scale: 0.7 });
const fingerAni = hand();
fingerAni.set({ autoPlay: false });

export default node({}, [bgNode, fingerAni]).with('GuideFingerView', { bgNode: bgNode.node, fingerAni });
