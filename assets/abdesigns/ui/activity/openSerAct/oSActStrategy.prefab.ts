import { atTop, between, button, COMMON, image, label, list, panel, popup } from '../../../../kit';

/* A way to improve the player's place in a contest. */

const SIZE = [608, 128] as const;

const title = label({ style: 'title' });
const desc = label({ name: 'desc', style: 'body', size: [600, 36] });
const way = image(`${COMMON}/row`, { size: SIZE }).add(
  image('ui/icon/sys_icon/sys_2', { name: 'icon', at: [-242, 0], size: [84, 84] }),
  label({ name: 'nameLb', style: 'heading', align: 'left', at: [-180, 22] }),
  label({ name: 'descLb', style: 'body', fontSize: 23, align: 'left', at: [-180, -20] }),
  button('blue', { name: 'btnGo', text: '前往', width: 150, size: 'small', at: [212, 0] }),
);
const ways = list({ size: [628, 560], edge: 10, row: way });

export default popup(panel({ title, size: [672, 800] }, [atTop(desc, 120), between(ways, 150, 34)])).with(
  'OSActStrategyUI',
  { title, desc, list: ways },
);
