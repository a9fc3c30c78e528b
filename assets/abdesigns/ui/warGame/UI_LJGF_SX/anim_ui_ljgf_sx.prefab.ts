import { image } from '../../../../kit';
import { clip } from '../../../../prefab';

export default image('ui/tysys/sys_warGame/light').with('ClipPlayer', {
  clips: [clip('ui/warGame/UI_LJGF_SX/shine')],
});
