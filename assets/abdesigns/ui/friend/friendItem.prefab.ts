import { avatar, button, COMMON, image, label, states } from '../../../kit';
import { ROW_HEIGHT } from '../../../kit/measures';
import { signButton } from '../../../kit/social';

/* A player in the lists of the friends' screen: a friend, a suggestion or a request. */

const WIDTH = 688;

const face = avatar({ name: 'head', at: [-276, 2], scale: ROW_HEIGHT / 150, card: true });
const nameLb = label({
  name: 'name',
  style: 'heading',
  fontSize: 27,
  align: 'left',
  at: [-212, 22],
  size: [300, 40],
});
const levelLb = label({ name: 'level', style: 'sum', fontSize: 23, align: 'left', at: [-212, -20] });
const statusLb = label({ name: 'status', fontSize: 22, colour: '#9A8A76', align: 'left', at: [-136, -20] });

const btnZS = signButton('blue', 'ui/friend/img/heart', { name: 'give', at: [184, 0] });
const btnGet = signButton('green', 'ui/friend/img/gift', { name: 'take', at: [284, 0] });
const btnAdd = button('blue', { name: 'add', text: '添加', width: 150, size: 'small', at: [252, 0] });
const btnReject = button('blue', { name: 'refuse', text: '拒绝', width: 112, size: 'small', at: [154, 0] });
const btnAgree = button('green', { name: 'agree', text: '同意', width: 112, size: 'small', at: [274, 0] });
const known = label({ name: 'known', text: '已是好友', style: 'caption', at: [252, 0] });

const row = image(`${COMMON}/row`, { size: [WIDTH, ROW_HEIGHT] }).add(
  face,
  nameLb,
  levelLb,
  statusLb,
  btnZS,
  btnGet,
  btnAdd,
  btnReject,
  btnAgree,
  known,
);
const only = (kind: number) => [0, 1, 2, 3].map((one) => one === kind);
const stateView = row.with(
  'StateView',
  states(
    { of: btnZS, shown: only(0) },
    { of: btnGet, shown: only(0) },
    { of: btnAdd, shown: only(1) },
    { of: btnReject, shown: only(2) },
    { of: btnAgree, shown: only(2) },
    { of: known, shown: only(3) },
  ),
);

export default row.with('Friend/UIFriendListItem', {
  stateView,
  avatar: face,
  nameLb,
  levelLb,
  statusLb,
  btnZS,
  btnGet,
  btnAdd,
  btnReject,
  btnAgree,
});
