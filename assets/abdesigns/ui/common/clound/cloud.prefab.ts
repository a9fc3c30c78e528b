import { image, screen } from '../../../../kit';
import { clip } from '../../../../prefab';

const bank = (name: string, x: number, mirrored: boolean) =>
  image('ui/common/clound/bank', {
    name,
    at: [x, 0],
    anchor: [0, 0.5],
    scale: [mirrored ? -1 : 1, 1],
  });

const root = screen(bank('left', -840, false), bank('right', 840, true));
// keeps the screen below visible until the clouds have closed
root.with('EntitySettingComp', { isOcclusion: false });
const ani = root.with('ClipPlayer', {
  clips: [clip('ui/common/clound/cloudClose'), clip('ui/common/clound/cloudPart')],
});

export default root.with('CloundUI', { ani });
