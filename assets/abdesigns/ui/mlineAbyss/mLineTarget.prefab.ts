import { between, list, panel, popup } from '../../../kit';

/* The targets of the campaign. */

const targetList = list({
  size: [624, 560],
  row: 'ui/commonDuel/assets/assetItem',
  nothing: '还没有目标',
});
const window = panel({ title: 7104068, size: [672, 700] }, [between(targetList, 104, 30)]);
export default popup(window).with('MLineTargetUI', { targetList });
