import { bar, COMMON, image, label, list, panel, popup, redDot } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { color, node } from '../../../prefab';

/* The eggs that the player has found in the campaign, and the rewards for their points. */

const roadBar = bar('experience', { name: 'points', width: 420, at: [-54, 268] });
const scoreBar = roadBar.with('ProgressEx', { totalLen: 412 });
const scoreEggSp = image('ui/icon/item/ticket_1', { name: 'reward', size: [84, 84] });
scoreEggSp.with('Button', { pressScale: 0.94 });
const claimable = node({ name: 'claimable', size: [84, 84] }, [
  redDot({ at: [42, 42] }),
  label({ text: '可领取', style: 'number', fontSize: 24, at: [0, -38] }),
]);
claimable.with('RedNodeComp', { redName: 'mlineEggReward' });
scoreEggSp.add(claimable);
const place = image(`${COMMON}/field`, { name: 'prize', at: [226, 240], size: [112, 112] }).add(scoreEggSp);
const scoreSwing = scoreEggSp.with('Swing', {
  targetNode: scoreEggSp.node,
  duration: 0.24,
  radius: 12,
  boutNum: 3,
  openRepeat: true,
  repeatNum: -1,
  repeatDis: 1.2,
});
const scoreDesc = node({ name: 'words', at: [-54, 216] }).with('RichText', {
  fontSize: 22,
  color: color(textColours.body),
});
const eggList = list({
  name: 'eggs',
  size: [640, 420],
  at: [4, -44],
  grid: true,
  gap: 8,
  edge: 8,
  row: 'ui/mlineAbyss/eggCardItem',
});

const window = panel({ title: 7104059, help: 3140065, size: [672, 830] }, [
  roadBar,
  place,
  scoreDesc,
  eggList,
  label({ text: '每关第一次通关都会捡到蛋，首领身边的更好。', style: 'caption', at: [0, -306] }),
]);
export default popup(window).with('MLineEggMianUI', {
  scoreBar,
  scoreLb: roadBar.child('num').get('Label'),
  scoreDesc,
  scoreEggSp,
  scoreSwing,
  eggList,
});
