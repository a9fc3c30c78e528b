import { tile } from '../../../kit/games';

/* A tile of the board. */

const root = tile();
export default root.with('CompSheepItem', {
  v_btn_icon_: root.with('Button'),
  v_spr_icon_: root.child('body/icon').get('Sprite'),
  v_btn_spr_icon_: root.child('body/ground').get('Sprite'),
});
