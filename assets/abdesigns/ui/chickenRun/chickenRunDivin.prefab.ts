import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { AS_NEEDED, image, label, LINE, ribbon, screen, SCREENS } from '../../../kit';
import { night } from '../../../kit/colours';
import { color, node } from '../../../prefab';

const APPEAR: EntityAnimType.openAnim3 = 3;
const VANISH: EntityAnimType.closeAnim5 = 5;

/*
 * The player picks one of three cards, whose effect then applies to the chicken.
 */

const cardParent = node({ name: 'cards', at: [0, -20], size: [720, 260] });
cardParent.with('Layout', { type: LINE, resizeMode: AS_NEEDED, spacingX: 24, alignVertical: true });
const root = screen(
  node({ name: 'ui', size: [720, 620] }, [
    image(`${SCREENS}/prize_rays`, { size: [1000, 1000], at: [0, -20] }),
    cardParent,
    ribbon('命运占卜', { at: [0, 250], scale: 0.9 }),
    label({ text: '选一张牌', style: 'tip', at: [0, -240] }),
  ]),
);
root.with('EntitySettingComp', {
  maskOpen: true,
  maskColor: color(`${night.veil}A6`),
  isOcclusion: false,
  animTypeOpen: APPEAR,
  animTypeClose: VANISH,
});
export default root.with('ChickenRunDivinView', { cardParent });
