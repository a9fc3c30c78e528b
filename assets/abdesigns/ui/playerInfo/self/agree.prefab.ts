import { button, closeButton, label, list, panel, popup, sideBySide } from '../../../../kit';

/* The text of an agreement, in pieces of one row each. */

const SIZE = [640, 830] as const;
/** Letters in a line; a full piece of 100 letters fills four lines. */
const LINE = 25;
const LETTER = 23;

const piece = label({ wrap: LINE * LETTER + 4, fontSize: LETTER, align: 'left', anchor: [0.5, 1] });
const rows = list({ name: 'text', size: SIZE, at: [0, -36], gap: 4, row: piece });
const view = rows.child('view');
const lbTitle = label({ style: 'title' });
const btClose = closeButton();
const unBtAgree = button('blue', { name: 'disagree', text: '不同意', width: 220 });
const btAgree = button('yellow', { name: 'agree', text: '同意', width: 220 });
const choices = sideBySide({ at: [0, -430], gap: 40 }, [unBtAgree, btAgree]);

export default popup(panel({ title: lbTitle, size: [672, 1000], close: btClose }, [rows, choices])).with(
  'AgreeComp',
  {
    list: rows,
    btAgree,
    unBtAgree,
    btClose,
    tranList: rows.node,
    tranMask: view,
    listContent: view.child('content'),
    lbTitle,
  },
);
