import { atTop, button, empty, label, states } from '../../../kit';
import { node } from '../../../prefab';
import { body, people } from './pieces';

/* The player's friends, with the daily gifts between them. */

const countLb = label({ name: 'count', style: 'heading', fontSize: 24, align: 'left', at: [-344, 0] });
const giftsLb = label({ name: 'gifts', style: 'heading', fontSize: 24, align: 'right', at: [344, 0] });
const head = node({ name: 'head', size: [720, 36] }, [countLb, giftsLb]);
const list = people(136);
const nobody = empty('还没有好友，去添加几位吧', { name: 'nobody' });
const btn = button('blue', {
  name: 'giveAll',
  text: '全部赠送',
  icon: 'ui/friend/img/heart',
  width: 250,
  at: [-108, -4],
});
const btnGet = button('green', {
  name: 'takeAll',
  text: '全部领取',
  icon: 'ui/friend/img/gift',
  width: 280,
  at: [180, -4],
});

const root = body([atTop(head, 98), list, nobody], [btn, btnGet]);
// The third state is that before the friends' names have loaded: the buttons need them.
const state = root.with('StateView', {
  ...states(
    { of: nobody, shown: [true, false, false] },
    { of: list, shown: [false, true, false] },
    { of: btn, shown: [true, true, false] },
    { of: btnGet, shown: [true, true, false] },
  ),
  _curstate: 2,
});

export default root.with('Friend/UIFriendList', { list, state, countLb, giftsLb, btn, btnGet });
