import { SysDefine } from '../../../../src/base/SysDefine';
import { button, image, label, notice, opens, popup, sideBySide, states } from '../../../kit';
import { BRACKET } from './pieces';

/* The banner over the town during a tournament, with the time until the next round. */

const cdLb = label({ name: 'what', style: 'name', fontSize: 26 });
const cdTimeSp = image('ui/godWar/img/clock', { name: 'clock', size: [36, 36] });
const cdTimeLb = label({ name: 'left', style: 'amount' });
const cdNode = sideBySide({ name: 'time', at: [0, -96], gap: 8 }, [cdLb, cdTimeSp, cdTimeLb]);
const title = label({ name: 'stage', style: 'festive', fontSize: 46, at: [0, -30] });
const go = button('yellow', { name: 'go', text: '前往神战', width: 300, at: [0, -180] });
const board = notice([600, 470], { name: 'ui' });
board.add(image(`${BRACKET}/cup`, { at: [0, 116], scale: 0.8 }), title, cdNode, go);
const state = board.with(
  'StateView',
  states({ of: title, text: ['神战即将开启', '神战进行中', '神战落幕'] }),
);
const root = popup(board);
root.with('ClickOptComp', { optItems: [{ target: go.node }, opens(go, SysDefine.S57)] });
export default root.with('GodWarBannerView', {
  state,
  cdNode,
  cdLb,
  cdTimeLb,
  cdTimeSp: cdTimeSp.node,
});
