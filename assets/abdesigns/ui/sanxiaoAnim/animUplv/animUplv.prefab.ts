import { label } from '../../../../kit';
import { ink } from '../../../../kit/colours';
import { clip, node } from '../../../../prefab';

const gained = label({
  name: 'Label',
  text: '+1',
  style: { size: 40, colour: '#A8F27A', font: 'number', outline: [ink, 9] },
});

export default node({ size: [100, 100] }, [node({ name: 'Node' }, [gained])]).with('ClipPlayer', {
  clips: [clip('ui/sanxiaoAnim/animUplv/animUplv')],
});
