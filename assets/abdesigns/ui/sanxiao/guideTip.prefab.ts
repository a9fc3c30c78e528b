import { image, label } from '../../../kit';
import { node } from '../../../prefab';

const bg = image('ui/guide/img/guide_voice_bg', { name: 'bg', size: [508, 112], at: [30, 0] });
const icon = image('ui/guide/img/guide_voice_role1', { name: 'icon', at: [-220, 10] });
const words = label({ name: 'words', align: 'left', at: [-148, 28], wrap: 410, fontSize: 23 });

const body = node({ name: 'body', size: [568, 120], at: [0, 14] }, [bg, icon, words]);

export default node({ size: [568, 120] }, [body]).with('xiaoXiao/UIGuideTipView', {
  bg,
  icon,
  label: words,
  body,
});
