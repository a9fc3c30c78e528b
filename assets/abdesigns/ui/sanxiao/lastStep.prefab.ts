import { image } from '../../../kit';
import { clip, node } from '../../../prefab';

const word = 'ui/sanxiao/img/hc_word_3';
const echo = image(word, { name: 'echo' });
const number = image(word, { name: 'number' });

export default node({ size: [240, 240] }, [echo, number])
  .with('ClipPlayer', { clips: [clip('ui/sanxiao/anim/lastStep')] })
  .with('xiaoXiao/UILastStep', { txNum: number, txNum2: echo });
