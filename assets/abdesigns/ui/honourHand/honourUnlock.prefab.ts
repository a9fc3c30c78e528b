import { dialog, popup } from '../../../kit';
import { offer } from './offer';

/* The offer of a book's paid rewards, as a window. */

const { pieces, show } = offer({
  title: [0, 122],
  worth: [0, 62],
  rewards: [0, -32],
  pay: [0, -146],
  size: 96,
  width: 540,
  onPaper: true,
});
export default show(popup(dialog({ title: '解锁进阶', size: [620, 440], close: true }, pieces)));
