import { button, dialog, label, list, popup } from '../../../../kit';
import { call } from '../../../../prefab';

/* The question before a hero is given up: shows what the player gets back. */

const rewards = list({
  name: 'rewards',
  size: [520, 290],
  at: [0, 24],
  grid: true,
  gap: 12,
  edge: 10,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
const cancel = button('blue', { name: 'cancel', text: 70011, width: 210, at: [-118, -186] });
const confirm = button('danger', { name: 'confirm', text: '重生', width: 210, at: [118, -186] });
const ui = dialog({ title: '重生', size: [580, 560] }, [
  label({ text: '英雄将离去，并返还：', at: [0, 208] }),
  rewards,
  cancel,
  confirm,
]);
const view = popup(ui).with('HeroRebornConfirmUI', { list: rewards });
cancel.set({ clickEvents: [call(view, 'clickCancel')] });
confirm.set({ clickEvents: [call(view, 'clickConfirm')] });
export default view;
