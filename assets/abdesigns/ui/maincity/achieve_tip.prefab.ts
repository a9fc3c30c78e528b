import { image, label, notice, touchable } from '../../../kit';
import { clip, color, node } from '../../../prefab';

const WIDTH = 268;
const size = [WIDTH, 92] as const;

const an = image('ui/common/img/item_ready', { name: 'ready', size: [WIDTH, 92], hidden: true });
an.with('ClipPlayer', { clips: [clip('ui/maincity/tipReady')] });
const spHead = image('ui/icon/master/chick_1', { name: 'head', at: [44 - WIDTH / 2, 2], size: [72, 72] });
const lbTi = label({ style: 'sign', align: 'left', at: [84 - WIDTH / 2, 26] });
const words = node({ name: 'words', anchor: [0, 1], at: [84 - WIDTH / 2, 12], size: [172, 0] });
const rtDec = words.with('BaseRichText', {
  fontSize: 20,
  lineHeight: 23,
  maxWidth: 172,
  color: color('#FFFFFF'),
});
const bt = touchable({ name: 'tip', size }, notice(size), an, spHead, lbTi, rtDec);

export default node({ size }, [bt]).with('AchieveTipUI', { spHead, lbTi, rtDec, an: an.node, bt });
