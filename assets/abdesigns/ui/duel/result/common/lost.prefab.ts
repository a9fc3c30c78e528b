import { AS_NEEDED, button, image, label, LINE, states } from '../../../../../kit';
import { node } from '../../../../../prefab';

/** The part below the winner after a lost fight: ways to get stronger, and the button to try again. */
const titleLb = label({ style: 'page', at: [0, -116] });
const infoLb = label({ style: 'light', at: [0, -154] });
// There are up to six buttons, as some offers end; the row stays centred.
const loway = node({ name: 'ways', at: [0, -256], size: [620, 140] }).with('Layout', {
  type: LINE,
  resizeMode: AS_NEEDED,
  spacingX: 6,
});
const tips = label({ style: 'light', fontSize: 22, at: [0, -350] });
const uiLostWay = node({ name: 'lostWay' }, [
  image('resources/common/img/tip', { size: [680, 206], at: [0, -278] }),
  loway,
  tips,
]).with('LostWay', { loway, tips });
const resultRecNode = node({ name: 'rounds', at: [0, -262], size: [620, 120] });
resultRecNode.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 18 });
const leftBt = button('blue', { text: '返回', size: 'large', width: 216, at: [-124, -456] });
const rightBt = button('yellow', { text: '再战', size: 'large', width: 216, at: [124, -456] });

const content = node({ name: 'content' }, [titleLb, infoLb, uiLostWay, resultRecNode]);
const root = node({}, [content, leftBt, rightBt]);
const replayState = root.with('StateView', states({ of: content, shown: [true, false] }));
const [side, middle] = [
  [-124, -456],
  [0, -456],
] as const;
const buttonState = root.with(
  'StateView',
  states({ of: rightBt, shown: [true, false] }, { of: leftBt, at: [side, middle] }),
);

export default root.with('LostComp', {
  replayState,
  buttonState,
  titleLb,
  infoLb,
  resultRecNode,
  leftBt,
  rightBt,
  uiLostWay,
});
