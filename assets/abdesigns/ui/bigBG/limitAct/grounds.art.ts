import { sheet } from '../../../../art';
import { backdrop, stageLight } from '../../../../kit/scenery';

export default sheet({ hd_new_bg3: backdrop(stageLight(['#FFD98A', '#B0488C', '#4A1F6E'])) });
