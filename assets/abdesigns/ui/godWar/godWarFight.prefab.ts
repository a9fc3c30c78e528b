import { SysDefine } from '../../../../src/base/SysDefine';
import { fightFrame } from './fightFrame';
import { calls } from './pieces';

const { root, back, tab, fields } = fightFrame({
  parts: 4,
  record: SysDefine.GodWarGuessRecord,
  reward: SysDefine.GodWarReward,
  red: 'godWarGuessRec',
});
const view = root.with('GodWarFightView', { ...fields, tab });
calls(back, view, 'onClickClose');
export default view;
