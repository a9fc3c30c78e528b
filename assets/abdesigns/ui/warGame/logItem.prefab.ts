import { avatar, button, COMMON, image, label } from '../../../kit';

/* An attack on the player's workshop. */

export default image(`${COMMON}/row`, { size: [608, 136] }).add(
  avatar({ name: 'headItem', card: true, at: [-238, 0], scale: 0.9 }),
  label({ name: 'nameLabel', style: 'heading', align: 'left', at: [-170, 34], size: [212, 38] }),
  label({ name: 'infoLabel', style: 'caption', align: 'left', at: [-170, -2] }),
  label({ name: 'timeLabel', style: 'caption', align: 'left', at: [-170, -36] }),
  button('blue', { name: 'btnVideo', text: '回放', width: 110, size: 'small', at: [108, 0] }),
  button('yellow', { name: 'btnGo', text: '前往', width: 110, size: 'small', at: [230, 0] }),
);
