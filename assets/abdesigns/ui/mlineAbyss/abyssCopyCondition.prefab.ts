import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { AS_NEEDED, bubble, COLUMN, image, label, screen, SCREENS } from '../../../kit';
import { night } from '../../../kit/colours';
import { color, node } from '../../../prefab';

/* The conditions for a pass of the abyss, beside the tapped button. */

const GROW: EntityAnimType.openAnim1 = 1;
const VANISH: EntityAnimType.closeAnim5 = 5;
const SIZE = [440, 196] as const;

const line = (name: string) =>
  node({ name, size: [400, 52] }, [
    node({ name: 'mask', at: [-146, 0] }, [
      image(`${SCREENS}/pill`, { size: [96, 36] }),
      label({ name: 'conditionLb', style: 'pill' }),
    ]),
    label({ name: 'descLb', style: 'light', fontSize: 22, align: 'left', at: [-86, 0] }),
  ]);
const content = node({ name: 'content', size: [400, 176] }, [line('level'), line('harder'), line('before')]);
content.with('Layout', { type: COLUMN, spacingY: 8, resizeMode: AS_NEEDED });

const plate = bubble({ size: SIZE, arrow: 130, above: true }, [content]);
const dialog = node({ name: 'dialog', size: [0, 0] }, [plate]);
const root = screen(dialog);
root.with('EntitySettingComp', {
  maskOpen: true,
  maskColor: color(`${night.veil}66`),
  isOcclusion: false,
  animTypeOpen: GROW,
  animTypeClose: VANISH,
});
root.with('EmptyCloseComp', { allowClickRect: content });
export default root.with('AbyssUnlockConditionUI', { content, dialog });
