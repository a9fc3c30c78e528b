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
    BeastSlotComp: BeastSlotComp;
  }
}

/** What the place for a piece of equipment shows. */
export enum Slot {
  Empty = 0,
  /** The player owns a spare piece for this place. */
  CanWear = 1,
  CanRise = 2,
  Worn = 3,
}

/** A piece of a pet's equipment, shown in its place. */
@component('BeastSlotComp')
export class BeastSlotComp extends BaseComponent {
  bgSp!: SpriteLoader;
  itemSp!: SpriteLoader;
  levelLb!: Label;
  starBgSp!: SceneNode;
  starLb!: Label;
  selected: SceneNode | null = null;
  redPoint: RedNodeComp | null = null;
  state!: StateView;

  show(equipId: number, lv: number): void {
    const { MBeasts } = GameModel.inst;
    const row = MBeasts.getEquipCfg(equipId);
    const star = MBeasts.getBeastEqStarBySubId(equipId);
    void this.bgSp.url(this, row && format(PathDefine.beastEqQualBg, row.quality));
    void this.itemSp.url(this, row && format(PathDefine.beastEqIcon, row.icon));
    this.levelLb.text = `${lv}`;
    this.starLb.text = `${star}`;
    this.starBgSp.active = star > 0;
  }
}
