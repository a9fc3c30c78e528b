import { image, label, notice, redDot, touchable } from '../../../kit';
import { clip, color, node } from '../../../prefab';

/** The width of the tip, limited by the icons of systems beside it. */
const WIDTH = 232;
const size = [WIDTH, 92] as const;

const an = image('ui/common/img/item_ready', { name: 'ready', size: [WIDTH, 92], hidden: true });
an.with('ClipPlayer', { clips: [clip('ui/maincity/tipReady')] });
const spHead = image('ui/icon/master/chick_1', { name: 'head', at: [38 - WIDTH / 2, 2], size: [64, 64] });
const lbTi = label({ style: 'sign', align: 'left', at: [70 - WIDTH / 2, 26] });
const words = node({ name: 'words', anchor: [0, 1], at: [70 - WIDTH / 2, 12], size: [152, 0] });
const rtDec = words.with('BaseRichText', {
  fontSize: 20,
  lineHeight: 23,
  maxWidth: 152,
  color: color('#FFFFFF'),
});
const dot = redDot({ at: [WIDTH / 2 - 8, 38] });
dot.with('RedNodeComp', { redName: 'achieve' });
const bt = touchable({ name: 'tip', size }, notice(size), an, spHead, lbTi, rtDec, dot);

export default node({ size }, [bt]).with('AchieveTipUI', { spHead, lbTi, rtDec, an: an.node, bt });
