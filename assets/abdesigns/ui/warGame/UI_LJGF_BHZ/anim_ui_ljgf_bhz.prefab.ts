import { image } from '../../../../kit';
import { clip } from '../../../../prefab';

export default image('ui/common/holding/cover').with('ClipPlayer', {
  clips: [clip('ui/warGame/UI_LJGF_BHZ/breath')],
});
