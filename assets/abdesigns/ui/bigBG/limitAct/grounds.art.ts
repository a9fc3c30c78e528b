import { sheet } from '../../../../art';
import { backdrop, stageLight } from '../../../../kit/scenery';

export default sheet({
  hd_new_bg2: backdrop(stageLight(['#FFF0B8', '#E08A4A', '#7A2F3A'])),
  hd_new_bg3: backdrop(stageLight(['#FFD98A', '#B0488C', '#4A1F6E'])),
});
