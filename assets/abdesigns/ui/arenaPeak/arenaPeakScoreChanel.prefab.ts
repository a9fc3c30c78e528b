import { button, dialog, label, popup, sideBySide } from '../../../kit';

const title = label({ name: 'title', style: 'plaque' });
const content = label({ name: 'words', wrap: 460, at: [0, 108] });
const currentScore = label({ name: 'score', style: 'sum', fontSize: 40 });
const chanelScore = label({ name: 'change', style: 'number', fontSize: 30 });
const ok = button('yellow', { name: 'close', text: 70010, width: 220, at: [0, -130] });
export default popup(
  dialog({ title, size: [560, 400], close: false }, [
    content,
    sideBySide({ at: [0, -30], gap: 14 }, [
      label({ text: 3020026, style: 'caption' }),
      currentScore,
      chanelScore,
    ]),
    ok,
  ]),
).with('arenaPeak/UIArenaPeakScoreChanelMain', { title, content, currentScore, chanelScore });
