import { atBottom, button, image, roundButton, screen, SCREENS, touchable } from '../../../kit';
import { call, node } from '../../../prefab';
import { PLACE } from './parts';

/* The board game in the ruins. */

const ground = image(PLACE, { name: 'ground' });
const xiao = node({ name: 'board', size: [720, 1280] });
xiao.with('Widget', { isAlignTop: true, isAlignBottom: true });

const back = roundButton('back', { name: 'leave', at: [-302, 0] });
const tips = touchable({ name: 'tips', at: [-204, 0] }, image(`${SCREENS}/round_help`));
const v_btn_auto = button('blue', { name: 'auto', text: 500061, width: 170, size: 'small', at: [252, 0] });
const controls = atBottom(node({ name: 'controls', size: [720, 96] }, [back, tips, v_btn_auto]), 0);

const view = screen(ground, xiao, controls).with('RuinExplorers/UIRuinExplorersXiao', {
  xiao,
  tips,
  v_btn_auto,
  ground,
});
back.set({ clickEvents: [call(view, 'onClickBack')] });
export default view;
