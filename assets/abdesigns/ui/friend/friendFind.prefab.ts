import { atTop, button, empty, field } from '../../../kit';
import { node } from '../../../prefab';
import { body, people } from './pieces';

/* Players to add as friends. */

const input = field({ width: 470, at: [-106, 0] });
const btnSearch = button('blue', { name: 'search', text: '搜索', width: 190, size: 'small', at: [244, 0] });
const line = node({ name: 'line', size: [720, 80] }, [input, btnSearch]);
const list = people(196);
const nobody = empty('没有找到玩家', { name: 'nobody', hidden: true });
const btnRefresh = button('blue', { name: 'refresh', text: '换一批', width: 280, at: [36, -4] });

export default body([atTop(line, 108), list, nobody], [btnRefresh]).with('Friend/UIFriendFind', {
  list,
  input,
  btnSearch,
  btnRefresh,
  nobody,
});
