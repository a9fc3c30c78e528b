import { bar, image, label, readyLight, SCREENS, touchable } from '../../../kit';
import { node } from '../../../prefab';

const track = bar('experience', { name: 'bar', width: 470, size: 'small', at: [-30, 0] });
const box = image(`${SCREENS}/box_ready`, { size: [74, 74] });
const glow = readyLight(box, 170);
const btnReward = touchable({ name: 'reward', at: [246, 2] }, glow, box);
const sign = label({ text: '召唤积分', style: 'entry', fontSize: 22, align: 'left', at: [-262, 30] });

export default node({ size: [720, 88] }, [track, sign, btnReward]).with('UIRecruitRewardBarView', {
  bar: track,
  labelBar: track.child('num').get('Label'),
  btnReward,
  btnSelect: glow.node,
});
