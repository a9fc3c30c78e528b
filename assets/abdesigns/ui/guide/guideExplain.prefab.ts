import { screen } from '../../../kit';
import { speech } from '../../../kit/guide';

const posNode = speech({ text: '' });

export default screen(posNode).with('GuideExplainView', {
  posNode,
  tail: posNode.child('tail'),
  defaultHead: 'speaker_guide',
  head: posNode.child('head').get('Sprite'),
  lb: posNode.child('lb').get('Label'),
});
