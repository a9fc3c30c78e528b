import { image, label } from '../../../kit';
import { clip, node } from '../../../prefab';

export default node({}, [
  image('ui/duel/pvpimg/img/buff_banner', { name: 'ground' }),
  node({ name: 'Sprite', at: [-90, 0], size: [40, 40] }).with('Sprite'),
  label({ name: 'Label', style: 'name', fontSize: 24, align: 'left', at: [-62, 0], size: [164, 34] }),
]).with('ClipPlayer', {
  clips: [clip('ui/duel/anim/atkbuffOtherPic'), clip('ui/duel/anim/defbuffOtherPic')],
});
