import { component, type Button, type Label, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import type { CountDownComp } from '../../ui/controls/CountDownComp';

declare global {
  interface Components {
    TaoFightMainEntityView: TaoFightMainEntityView;
  }
}

@component('TaoFightMainEntityView')
export class TaoFightMainEntityView extends EntityView {
  /** Its children are the places of the map, in the order of the territories' positions. */
  v_node_territory_!: SceneNode;
  /** Contains one row for each team. */
  v_node_attackList_!: SceneNode;
  /** The territory where the guild gathers. */
  v_lbl_army_!: Label;
  /** For members: the button to the gathering territory. */
  v_node_goto_!: SceneNode;
  v_btn_goto_!: Button;
  /** For the leader: the button to choose the gathering territory. */
  v_node_set_!: SceneNode;
  v_btn_set_!: Button;
  v_lbl_army_settings_!: Label;
  /** For members, while no territory is chosen. */
  v_node_noset_!: SceneNode;
  /** Strengthens the player's defenders for a while. */
  v_btn_defene_!: Button;
  v_lbl_defene_!: Label;
  v_cdc_defene_!: CountDownComp;
  v_btn_collect_!: Button;
  v_lbl_collect_!: Label;
  v_cdc_collect_!: CountDownComp;
  v_btn_task_!: Button;
  v_btn_record_!: Button;
  v_btn_rank_!: Button;
  v_btn_reward_!: Button;
  v_btn_army_!: Button;
  v_btn_quit_!: Button;
}
