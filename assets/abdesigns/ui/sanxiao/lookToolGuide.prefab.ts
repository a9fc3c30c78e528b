import { image, label, states } from '../../../kit';
import { textColours } from '../../../kit/colours';
import { clip, node } from '../../../prefab';

/** A hint beside a cell, which is 100 wide. It disappears after a while. */
const finger = image('ui/sanxiao/img/finger', { name: 'finger', at: [30, -34] });
const words = label({ text: '点它看看是什么', style: 'tip', fontSize: 22 });
const plate = image('resources/common/img/tip', { name: 'plate', size: [208, 58] }).add(words);
const ring = image('ui/tysys/animSelect/ring', { name: 'ring', tint: '#FFDB6B' });
const body = node({ name: 'Node' }, [ring, plate, finger]);
const root = node({ size: [100, 100] }, [body]);
const style = plate.node.with('StateView', states({ of: words, colour: [textColours.onDark, '#FFDB6B'] }));
const side = root.with(
  'StateView',
  states({
    of: plate,
    at: [
      [48, 78],
      [-48, 78],
    ],
  }),
);
root.with('ClipPlayer', { clips: [clip('ui/sanxiao/anim/lookTool')] });

export default root.with('xiaoXiao/UILookToolGuideView', { style, side });
