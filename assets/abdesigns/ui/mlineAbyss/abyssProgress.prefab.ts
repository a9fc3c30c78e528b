import { image, label, panel, pill, popup } from '../../../kit';
import { PRESS_SCALE } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The player's progress in each difficulty. */

const ART = 'ui/mlineAbyss/img';
const SIZE = [592, 132] as const;

function difficulty(type: number, words: number) {
  const checkMark = pill('当前', { name: 'selected', at: [236, 0] });
  return node({ name: `difficulty${type}`, at: [0, 186 - (type - 1) * 148], size: SIZE }, [
    image(`${ART}/zy_hard_level_${type}bg`, { size: SIZE }),
    image(`${ART}/zy_hard_circle_${type}`, { at: [-232, 0] }),
    label({ text: words, style: 'name', fontSize: 32, align: 'left', at: [-176, 22] }),
    label({ text: '下一关', style: 'light', fontSize: 23, align: 'left', at: [-176, -24] }),
    label({ name: 'levelLb', style: 'number', fontSize: 30, align: 'left', at: [-92, -23] }),
    checkMark,
  ]).with('Toggle', { checkMark: checkMark.node, pressScale: PRESS_SCALE });
}
const [diffNode1, diffNode2, diffNode3, diffNode4] = [
  difficulty(1, 501006),
  difficulty(2, 501007),
  difficulty(3, 501008),
  difficulty(4, 501009),
];

export default popup(
  panel({ title: '进度', size: [672, 760] }, [diffNode1, diffNode2, diffNode3, diffNode4]),
).with('AbyssProgressUI', { diffNode1, diffNode2, diffNode3, diffNode4 });
