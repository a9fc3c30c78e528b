import { component, type Label, type SceneNode } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import type { RedNodeComp } from '../../navigation/RedNodeComp';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';

declare global {
  interface Components {
    BeastItemComp: BeastItemComp;
  }
}

/** The picture of a pet's head. */
@component('BeastItemComp')
export class BeastItemComp extends BaseComponent {
  icon!: SpriteLoader;
  kuang!: SpriteLoader;
  lvLabel!: SceneNode;
  lvLb!: Label;
  selectSp!: SceneNode;
  redPoint: RedNodeComp | null = null;
  /** 0 while the pet is not woken. */
  state!: StateView;

  show(id: number, lv: number, selected = false): void {
    const row = GameModel.inst.MBeasts.getBeastCfg(id);
    void this.icon.url(this, row && format(PathDefine.beastHeadIcon, row.petHead));
    void this.kuang.url(this, row && format(PathDefine.itemKuangUrl, row.petQuality));
    this.lvLabel.active = lv > 0;
    this.lvLb.text = `${lv}`;
    this.selectSp.active = selected;
    this.state.CurState = lv > 0 ? 1 : 0;
  }
}
