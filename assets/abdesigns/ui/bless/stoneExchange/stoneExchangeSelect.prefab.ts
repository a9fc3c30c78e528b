import { COMMON, image, label, panel, popup } from '../../../../kit';
import { PRESS_SCALE } from '../../../../kit/pieces/touch';
import { node } from '../../../../prefab';

/* Chooses the set to which the stone belongs. */

const SLOTS = 6;
const stoneGod = Array.from({ length: SLOTS }, (_, i) => {
  const icon = node({ name: 'icon', at: [0, 22], size: [104, 104] }).with('Sprite');
  const stoneName = label({ name: 'name', style: 'heading', fontSize: 25, at: [0, -58] });
  const [column, row] = [i % 3, Math.floor(i / 3)];
  const face = image(`${COMMON}/row`, {
    name: `suit${i + 1}`,
    at: [(column - 1) * 204, 76 - row * 200],
    size: [192, 188],
  }).add(icon, stoneName);
  const btn = face.with('Button', { pressScale: PRESS_SCALE });
  return face.with('StoneExchange/UIStoneGoods', { icon, stoneName, nodeSelf: face.node, btn });
});

export default popup(panel({ title: '选择套装', size: [672, 540] }, stoneGod)).with(
  'StoneExchange/UIStoneExchangeSelect',
  { stoneGod },
);
