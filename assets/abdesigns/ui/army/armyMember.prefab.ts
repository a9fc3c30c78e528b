import { AS_NEEDED, button, LINE, states } from '../../../kit';
import { node } from '../../../prefab';

/* A member's profile with the buttons of officers, such as to promote or remove the member. */

const one = (tone: 'blue' | 'yellow' | 'danger', name: string, text: string, width = 132) =>
  button(tone, { name, text, width });
const leave = one('danger', 'leave', '请离');
const appoint = one('blue', 'appoint', '任命');
const transfer = one('blue', 'transfer', '转让');
const cancel = one('danger', 'cancelAppoint', '免职');
const impeach = one('danger', 'impeach', '弹劾会长', 200);

const root = node({ size: [0, 80] }, [leave, appoint, transfer, cancel, impeach]);
root.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 10, alignVertical: true });
const postState = root.with('StateView', {
  ...states(
    { of: leave, shown: [true, true, false, false, false] },
    { of: appoint, shown: [true, false, false, false, true] },
    { of: transfer, shown: [true, false, false, false, true] },
    { of: cancel, shown: [false, false, false, false, true] },
    { of: impeach, shown: [false, false, false, true, false] },
  ),
  _curstate: 2,
});

export default root.with('ArmyMemberView', {
  postState,
  buttons: [leave, appoint, transfer, cancel, impeach],
});
