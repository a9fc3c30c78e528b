import { button, empty, states } from '../../../kit';
import { body, people } from './pieces';

/* Players who ask to become the player's friends. */

const list = people(104);
const nobody = empty('暂时没有好友申请', { name: 'nobody' });
const btn = button('blue', { name: 'ignoreAll', text: '全部忽略', width: 280, at: [36, -4] });

const root = body([list, nobody], [btn]);
// The third state is that before the first answer.
const state = root.with('StateView', {
  ...states(
    { of: nobody, shown: [true, false, false] },
    { of: list, shown: [false, true, false] },
    { of: btn, shown: [false, true, false] },
  ),
  _curstate: 2,
});

export default root.with('Friend/UIFriendReq', { list, state, btn });
