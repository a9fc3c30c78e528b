import { image, label, states } from '../../../kit';
import { gold, ink } from '../../../kit/colours';
import { clip, node } from '../../../prefab';

const KINDS = [1, 2, 3, 4, 5, 6, 7];
/** The colours of the number, hotter with each kill. */
const TINTS = ['#FFFFFF', '#FFF0A0', '#FFD65A', '#FFB03C', '#FF8A3C', '#FF6A4A', '#FF4A6A'];

const number = label({
  text: '2',
  align: 'right',
  at: [-43, 0],
  style: { size: 64, colour: gold.light, font: 'number', outline: [ink, 11] },
});
const word = image('ui/duel/img/word_combo', { at: [25, 0] });
const root = node({}, [node({ name: 'Node' }, [number, word])]);
root.with('ClipPlayer', { clips: KINDS.map((kind) => clip(`ui/sanxiao/killComboAnim/killCombo_${kind}`)) });
const state = root.with('StateView', states({ of: word, tint: TINTS })).get('StateView');

export default root.with('DuelKillCombo', { comboLabel2: number, comboSp2: word, state });
