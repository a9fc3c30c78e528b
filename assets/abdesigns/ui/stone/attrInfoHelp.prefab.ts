import { COMMON, image, label, panel, popup } from '../../../kit';

/* The possible main attributes of stones, by slot. */

const NAMES = [300107, 300108, 300109, 300110, 300111, 300112];
const lines = NAMES.map((text, i) => {
  const words = label({
    name: 'words',
    fontSize: 22,
    align: 'left',
    anchor: [0, 0.5],
    at: [-150, 0],
    wrap: 436,
  });
  const row = image(`${COMMON}/field`, { name: `place${i + 1}`, at: [0, 200 - i * 84], size: [600, 76] });
  row.add(
    image(`ui/icon/hero_stone_kuang/stone_pos_${i + 1}`, { at: [-268, 0] }),
    label({ text, style: 'heading', align: 'left', at: [-236, 0] }),
    words,
  );
  return { row, words };
});

export default popup(
  panel(
    { title: '主属性说明', size: [672, 700] },
    lines.map(({ row }) => row),
  ),
).with('HeroStone/UIHeroStoneAttrHelp', { attName: lines.map(({ words }) => words) });
