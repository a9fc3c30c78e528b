import { button, empty, label, list, panel, popup, states } from '../../../kit';
import { call } from '../../../prefab';

/* Chooses the heroes or weapons to hand in. */

const titleLb = label({ style: 'title' });
const titleLbEx = titleLb.with('LabelEx');
const expLb = label({ name: 'wanted', at: [0, 322], size: [600, 36] });
const expLbEx = expLb.with('LabelEx');
const choices = list({
  name: 'choices',
  size: [624, 620],
  at: [0, -24],
  grid: true,
  gap: 24,
  edge: 24,
  row: 'ui/commonDuel/assets/assetItem',
  selects: true,
});
// centres four heroes in a row
choices.child('view/content').get('Layout').set({ paddingLeft: 44 });
const nothing = empty('', { hidden: true });
const noLbEx = nothing.child('Label').with('LabelEx');
const confirm = button('yellow', { name: 'confirm', text: 70010, width: 260, at: [0, -394] });
const hasState = choices.with('StateView', states({ of: nothing, shown: [false, true] }));
const view = popup(panel({ title: titleLb, size: [672, 950] }, [expLb, choices, nothing, confirm])).with(
  'HeroReplaceSelectView',
  { titleLbEx, expLbEx, noLbEx, list: choices, hasState },
);
confirm.set({ clickEvents: [call(view, 'onClickConfirm')] });
export default view;
