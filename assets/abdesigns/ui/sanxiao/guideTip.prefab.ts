import { image, label } from '../../../kit';
import { node } from '../../../prefab';

const bg = image('ui/guide/img/guide_voice_bg', { name: 'bg', size: [460, 112], at: [30, 0] });
const icon = image('ui/guide/img/guide_voice_role1', { name: 'icon', at: [-196, 10] });
const words = label({ name: 'words', align: 'left', at: [-138, 34], wrap: 376, fontSize: 23 });

export default node({ size: [520, 120] }, [bg, icon, words]).with('xiaoXiao/UIGuideTipView', {
  bg,
  icon,
  label: words,
});
