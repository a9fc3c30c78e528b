import {
  component,
  type Button,
  type Label,
  type List,
  type ProgressBar,
  type SceneNode,
} from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    TaoHighEntityView: TaoHighEntityView;
  }
}

@component('TaoHighEntityView')
export class TaoHighEntityView extends EntityView {
  /** 0 free, 1 held by another player, 2 held by the player. */
  v_state_state_!: StateView;
  v_lbl_title_!: Label;
  v_lbl_desc1_!: Label;
  v_lbl_desc2_!: Label;
  v_lbl_desc3_!: Label;
  v_lbl_desc4_!: Label;
  /** Name of the player whose team is shown. */
  v_lbl_zhenrong_!: Label;
  /** The defending heroes. */
  v_list_list_!: List;
  v_node_power_!: SceneNode;
  v_lbl_power_!: Label;
  /** The team's morale. */
  v_pro_ProgressBar_!: ProgressBar;
  v_lbl_damage_!: Label;
  /** How the morale changes the team's power. */
  v_lbl_power_per_!: Label;
  /** Time until the defenders are hidden again. */
  v_cdc_time_!: CountDownComp;
  /** Shown while the crystal has to be scouted. */
  v_node_zhencha_!: SceneNode;
  /** Shown in place of the hidden defenders. */
  v_lbl_pwner_other_!: Label;
  v_btn_zhanling_!: Button;
  v_btn_attack1_!: Button;
  v_btn_attack5_!: Button;
  v_btn_zhentan_!: Button;
  v_btn_get_!: Button;
  v_btn_leave_!: Button;
  v_btn_add_!: Button;
  /** Says why the player can't attack a member of his own guild. */
  v_node_mate!: SceneNode;
}
