import { atBottom, belowNotch, image, label, page, plaque, roundButton, SCREENS } from '../../../kit';
import { tool, tray, trayPlace } from '../../../kit/games';
import { SCREEN } from '../../../kit/measures';
import { touchable } from '../../../kit/pieces/touch';
import { node } from '../../../prefab';

/* The tile game: a heap of tiles, the tray for seven tiles, and the tools. Code adds the tiles. */

const ART = 'ui/sheep/img';
const TRAY = -353;
/**
 * Height of the counter's upper edge above the lower edge of the screen. On taller screens the picture grows around
 * the counter, so that no tile lies across its edge.
 */
const COUNTER = 388;
/** The place for tiles that were put aside: three tiles wide, between the heap and the tray. */
const ASIDE = [-135, -262] as const;

const v_node_game_ = node({ name: 'board' });
const v_node_up_ = node({ name: 'aside', at: ASIDE });
const [x, y] = trayPlace(0);
const v_node_bottom_ = node({ name: 'inTray', at: [x, y + TRAY] });
const v_node_move_ = node({ name: 'moving' });
const warning = image(`${ART}/tray_warning`, { name: 'warning', at: [0, TRAY] });

const moveOut = tool(`${ART}/out`, '移出', 0, { name: 'moveOut', at: [-252, -520] });
const match = tool(`${ART}/match`, '凑齐', 0, { name: 'match', at: [-84, -520] });
const back = tool(`${ART}/undo`, '撤回', 0, { name: 'back', at: [84, -520] });
const shuffle = tool(`${ART}/shuffle`, '洗牌', 0, { name: 'shuffle', at: [252, -520] });
const countOf = (one: typeof back) => one.child('face/left/num').get('Label');

const v_lbl_prcess_ = label({ name: 'percent', style: 'pill', fontSize: 22 });
const v_btn_quit_ = roundButton('back', { name: 'quit', at: [-304, 0] });
const v_btn_rank_ = touchable({ name: 'ranking', at: [304, 0] }, image(`${ART}/rank`));

const stall = image(`${ART}/stall`, { at: [0, SCREEN[1] / 2 - COUNTER] });
const scene = atBottom(node({ name: 'stall', size: [SCREEN[0], 0] }, [stall]), COUNTER);

export default page({ bare: true, scene }, [
  atBottom(
    node({ name: 'game', size: [720, 1280] }, [
      tray({ at: [0, TRAY] }),
      warning,
      v_node_game_,
      v_node_up_,
      v_node_bottom_,
      moveOut,
      match,
      back,
      shuffle,
      v_node_move_,
    ]),
  ),
  belowNotch(
    node({ name: 'top', size: [720, 88] }, [
      v_btn_quit_,
      plaque(7104098, { width: 230, small: true, at: [0, 15] }),
      image(`${SCREENS}/pill`, { at: [0, -27], size: [170, 32] }).add(v_lbl_prcess_),
      v_btn_rank_,
    ]),
    6,
  ),
]).with('SheepMainEntityView', {
  v_node_game_,
  v_node_up_,
  v_node_bottom_,
  v_node_move_,
  v_node_warning_: warning.node,
  v_btn_three_: moveOut,
  v_btn_match_: match,
  v_btn_back_: back,
  v_btn_shuffle_: shuffle,
  v_lbl_pro1_: countOf(moveOut),
  v_lbl_pro2_: countOf(match),
  v_lbl_pro3_: countOf(back),
  v_lbl_pro4_: countOf(shuffle),
  v_lbl_prcess_,
  v_btn_rank_,
  v_btn_quit_,
});
