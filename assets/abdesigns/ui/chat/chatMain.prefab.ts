import { between, button, empty, field, label, list, page, sheet, states, tabs, tabsOf } from '../../../kit';

/* The chat between players, with a page for the server's announcements. */

const title = label({ name: 'title', style: 'page' });
const kinds = tabs(['世界', '公会', '公告'], { width: 688, at: [0, -56] });
const size = [720, 956] as const;
const lines = between(list({ size, gap: 14, edge: 16, row: 'ui/chat/chatItem', moves: false }), 100, 0);
const notices = between(
  list({ size, gap: 14, edge: 16, row: 'ui/chat/chatNotice', moves: false, name: 'notices' }),
  100,
  0,
);

const input = field({ width: 430, at: [-24, -4] });
const btnSend = button('yellow', { name: 'send', text: '发送', width: 150, size: 'small', at: [272, -4] });
const silent = label({ name: 'silent', text: '该频道下无法发言', style: 'light', at: [36, -4] });

const nobody = empty('还没有消息', { name: 'nobody', hidden: true, at: [0, -40] });

const root = page({ title, foot: [input, btnSend, silent] }, [
  sheet({ top: 104 }, [kinds]).add(nobody, lines, notices),
]);
const state = root.with(
  'StateView',
  states(
    ...[lines, input, btnSend].map((of) => ({ of, shown: [true, false] })),
    ...[notices, silent].map((of) => ({ of, shown: [false, true] })),
  ),
);

export default root.with('Chat/UIChatMain', {
  uiBtn: tabsOf(kinds).reverse(),
  uiBtnTab: kinds.get('Button/UIBtnTab'),
  list: lines,
  noticeList: notices,
  input,
  btnSend,
  title,
  state,
  nobody,
});
