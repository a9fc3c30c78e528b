import { screen } from '../../../kit';
import { speech } from '../../../kit/guide';

const posNode = speech({ text: '', height: 128 });
posNode.child('lb').get('Label').set({ fontSize: 28 });

export default screen(posNode).with('GuideExplainView', {
  posNode,
  tail: posNode.child('tail'),
  defaultHead: 'speaker_guide',
  head: posNode.child('head').get('Sprite'),
  lb: posNode.child('lb').get('Label'),
});
