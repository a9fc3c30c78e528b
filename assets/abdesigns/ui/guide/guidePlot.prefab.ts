import { atBottom, screen, states } from '../../../kit';
import { dialogue } from '../../../kit/guide';
import { node } from '../../../prefab';

/** The place of a figure, on the upper edge of the dialogue. */
const place = (name: string, x: number) =>
  atBottom(node({ name, size: [0, 0], anchor: [0.5, 0], at: [x, 0] }), 262);
const modelLeft = place('left', -176);
const modelRight = place('right', 186);
// the figure on the right looks to the left
modelRight.source.fields.scale = [-1, 1];
const modelCenter = place('center', 0);

const words = dialogue({ name: '', text: '' });
const [plate, nameLb, contentLb] = [words.child('plate'), words.child('nameLb'), words.child('contentLb')];

const clickAnyNode = node({ name: 'clickAny', size: [720, 1280] }).with('Widget', {
  isAlignTop: true,
  isAlignBottom: true,
});

const root = screen(modelCenter, modelRight, modelLeft, atBottom(words), clickAnyNode);
const posState = root.with(
  'StateView',
  states(
    {
      of: plate,
      at: [
        [-210, 130],
        [210, 130],
        [0, 130],
      ],
    },
    {
      of: nameLb,
      at: [
        [-210, 130],
        [210, 130],
        [0, 130],
      ],
    },
  ),
);

export default root.with('GuidePlotView', {
  posState,
  modelLeft,
  modelRight,
  modelCenter,
  nameLb: nameLb.get('Label'),
  contentLb: contentLb.get('Label'),
  clickAnyNode: clickAnyNode.node,
});
