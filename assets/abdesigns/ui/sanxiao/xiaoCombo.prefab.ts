import { image, label, states } from '../../../kit';
import { gold, ink } from '../../../kit/colours';
import { clip, node } from '../../../prefab';

const KINDS = [1, 2, 3, 4, 5, 6, 7];
/** The colours of the number, hotter with each merge of the chain. */
const TINTS = ['#FFFFFF', '#FFF0A0', '#FFD65A', '#FFB03C', '#FF8A3C', '#FF6A4A', '#FF4A6A'];

const number = label({
  text: '2',
  align: 'right',
  at: [-12, 0],
  style: { size: 78, colour: gold.light, font: 'number', outline: [ink, 12] },
});
const word = image('ui/sanxiao/img/combo', { at: [66, 0] });
const root = node({ size: [300, 100] }, [node({ name: 'Node' }, [number, word])]);
root.with('ClipPlayer', { clips: KINDS.map((kind) => clip(`ui/sanxiao/killComboAnim/killCombo_${kind}`)) });
const state = root.with('StateView', states({ of: word, tint: TINTS })).get('StateView');

export default root.with('xiaoXiao/UIXiaoCombo', { comboLabel2: number, state });
