import { image } from '../../../kit';
import { night } from '../../../kit/colours';
import { clip, node } from '../../../prefab';

/** The word for a round, shown twice: as itself and as its light. Code sets the same picture on both. */
const round = (name: string) => image('ui/duel/UI_KZ_1/zd_gcdh_word_2', { name });

export default node({}, [
  image('ui/duel/img/plain', { name: 'veil', size: [1500, 150], tint: night.veil }),
  round('num1'),
  round('num2'),
]).with('ClipPlayer', { clips: [clip('ui/duel/anim/duelStartTx2_anim1')] });
