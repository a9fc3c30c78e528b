import type { EntityAnimType } from '../../../../src/framework/ecs/EntityAnimType';
import { button, checkBox, dialog, screen } from '../../../kit';
import { night, textColours } from '../../../kit/colours';
import { color, node } from '../../../prefab';

const GROW: EntityAnimType.openAnim1 = 1;
const SHRINK: EntityAnimType.closeAnim2 = 2;

const words = node({ name: 'words', at: [0, 56] }).with('RichText', {
  fontSize: 28,
  lineHeight: 40,
  maxWidth: 440,
  horizontalAlign: 1,
  color: color(textColours.body),
});
const toggle = checkBox('今日不再提示', { at: [0, -26] });
const btn = button('yellow', { text: '出征', at: [0, -112], width: 220 });

/** Closes only by its button, because the board waits for the answer. */
const root = screen(dialog({ title: '步数用完', size: [540, 380] }, [words, toggle, btn]));
root.with('EntitySettingComp', {
  maskOpen: true,
  maskColor: color(`${night.veil}A6`),
  isOcclusion: false,
  animTypeOpen: GROW,
  animTypeClose: SHRINK,
});

export default root.with('xiaoXiao/UIXiaoToolDialog', { words, toggle, btn });
