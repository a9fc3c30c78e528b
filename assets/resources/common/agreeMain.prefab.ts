import { button, closeButton, label, labelOf, list, panel, screen, sideBySide, veil } from '../../kit';

/** The text of an agreement, one row for each line. */
const WIDTH = 608;
const line = label({ wrap: WIDTH, fontSize: 22, align: 'left', anchor: [0.5, 1] });
line.with('MainListItem');
const lines = list({ size: [WIDTH, 830], at: [0, -36], gap: 8, row: line });
const view = lines.child('view');
const lbTitle = label({ style: 'title' });
const btClose = closeButton();
const unBtAgree = button('blue', { width: 220 });
const btAgree = button('yellow', { width: 220 });
const choices = sideBySide({ at: [0, -420], gap: 40 }, [unBtAgree, btAgree]);

export default screen(
  veil(),
  panel({ title: lbTitle, size: [672, 1000], close: btClose }, [lines, choices]),
).with('AgreeUI', {
  list: lines,
  btAgree,
  unBtAgree,
  btClose,
  tranList: lines.node,
  tranMask: view,
  lbConfirm: labelOf(btAgree),
  lbCancle: labelOf(unBtAgree),
  lbTitle,
  listContent: view.child('content'),
});
