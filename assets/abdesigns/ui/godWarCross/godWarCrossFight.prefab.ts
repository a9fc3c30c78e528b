import { SysDefine } from '../../../../src/base/SysDefine';
import { fightFrame } from '../godWar/fightFrame';
import { calls } from '../godWar/pieces';

const { root, back, tab, fields } = fightFrame({
  title: 7104099,
  parts: 5,
  record: SysDefine.GodWarCrossGuessRec,
  reward: SysDefine.GodWarCrossReward,
  red: 'godWarCrossGuessRec',
});
const view = root.with('GodWarCrossFightView', { ...fields, tabNode: tab });
calls(back, view, 'onClickClose');
export default view;
