import { atBottom, button, label, panel, popup } from '../../../kit';
import { heightOf, rewardGrid } from '../reward/rewardGrid';

/** Distance from the upper and the lower edge of the window to the list. */
const [ABOVE, BELOW] = [106, 140];

const title = label({ style: 'title' });
const listRewards = rewardGrid([608, heightOf(2)]);
listRewards.with('Widget', { isAlignTop: true, top: ABOVE, isAlignBottom: true, bottom: BELOW });
const btnConfirm = button('yellow', { text: 70010, width: 240 });
const window = panel({ title, size: [672, heightOf(2) + ABOVE + BELOW] }, [
  listRewards,
  atBottom(btnConfirm, 42),
]);

export default popup(window).with('RewardPreviewUI', {
  listRewards,
  btnConfirm,
  labelTitle: title,
  nodeTransform: window.node,
  contentLayout: listRewards.child('view/content').get('Layout'),
});
