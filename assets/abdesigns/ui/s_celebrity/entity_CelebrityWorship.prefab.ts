import { button, entry, label, notice, page, redDot, scene } from '../../../kit';
import { node } from '../../../prefab';

/* The player who holds a title, with the player's best hero, and a button to honour the player. */

const title = label({ style: 'page' });
const name = label({ name: 'name', style: 'name', fontSize: 34, at: [0, 14] });
const server = label({ name: 'server', style: 'light', fontSize: 22, at: [0, -24] });
const figure = node({ name: 'figure', at: [0, -16], scale: 1.62 });
const former = entry('ui/icon/sys_icon/sys_8', '历届', { name: 'former', at: [308, -128] });
const dot = redDot({ at: [150, 36] });
const bow = button('yellow', { name: 'bow', text: '膜拜', width: 320, size: 'large', at: [56, -4] }).add(dot);

export default page(
  {
    title,
    head: [former],
    scene: scene({ ground: 'ui/bigBG/yx_img_bg2', height: 560 }, [
      figure,
      notice([420, 104], { name: 'who', at: [0, -150] }).add(name, server),
    ]),
    foot: [bow],
  },
  [],
).with('CelebrityWorshipEntityView', {
  v_lbl_title_: title,
  v_lbl_name_: name,
  v_lbl_server_: server,
  v_node_skeleton_: figure,
  v_btn_top_: former,
  v_btn_get_: bow,
  v_node_redPoint_: dot.node,
});
