import { assetItem, COMMON, image, label, redDot } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

const ART = 'ui/common/bracket';
/** The touch zone between two rounds; no higher than the space between the players' heads. */
const ZONE = [150, 58] as const;

/* A place of a bracket. The line to it is added once the screen has set its direction. */

const root = node({ name: 'root' });
const bgSp = image('ui/tysys/sysgodwar/img/zszz_gz', { name: 'seat', scale: 0.82 });
const rankLb = label({ name: 'rank', style: 'steps', fontSize: 40 });
const asset = assetItem({ name: 'player', scale: 0.8 });
asset.with('Button', { pressScale: PRESS_SCALE });

const lineGuessCompleteNode = image(`${COMMON}/check_on`, { name: 'done', at: [22, -18], scale: 0.7 });
const dot = redDot({ at: [24, 20], scale: 0.8 });
const button = (name: string, picture: string) =>
  node({ name, size: ZONE, hidden: true }, [image(`${ART}/${picture}`, { scale: 0.68 })]);
const lineGuessBtn = button('guess', 'guess').add(lineGuessCompleteNode, dot);
const lineRecordBtn = button('record', 'watch');
for (const one of [lineGuessBtn, lineRecordBtn]) one.with('Button', { pressScale: PRESS_SCALE });

export default node({ name: 'godWarPit', size: [96, 96] }, [
  root,
  bgSp,
  rankLb,
  asset,
  lineGuessBtn,
  lineRecordBtn,
]).with('GodWarPit', {
  root,
  bgSp,
  rankLb,
  asset,
  lineGuessBtn,
  lineRecordBtn,
  lineGuessCompleteNode: lineGuessCompleteNode.node,
  lineGuessBtnRed: dot.with('RedNodeComp'),
});
