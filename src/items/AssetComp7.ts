import { component, type Layout, LayoutType } from '../engine';
import { PathDefine } from '../framework/loader/PathDefine';
import type { StateView } from '../ui/display/StateView';
import { StarType } from '../framework/common/StarDefine';
import { drawStars } from './drawStars';
import { AssetBaseComp } from './AssetBaseComp';

declare global {
  interface Components {
    AssetComp7: AssetComp7;
  }
}

/** The position of the stars. */
export enum StateType {
  bot_hor = 0,
  left_ver = 1,
}

/** Part of an item: the stars of equipment and stones, below or beside the icon. */
@component('AssetComp7')
export class AssetComp7 extends AssetBaseComp {
  static override readonly prefabPath: string = PathDefine.assetItem7;

  /** 0: below the icon; 1: on the left. */
  state!: StateView;
  bot_hor_layout!: Layout;
  left_ver_layout!: Layout;
  heroLayoutSpace = 1;
  heroLayoutMaxSpace = 1;
  equipLayoutSpace = 1;
  equipLayoutMaxSpace = 1;
  stoneLayoutSpace = 1;
  stoneLayoutMaxSpace = 1;
  private layout?: Layout;
  private type?: StarType;

  override onLoad(): void {
    this.node.on('size-changed', this.space, this);
  }

  setStar(value = 0, type = StarType.Hero, layout = StateType.bot_hor): void {
    this.type = type;
    this.state.CurState = layout === StateType.left_ver ? 1 : 0;
    this.layout = layout === StateType.left_ver ? this.left_ver_layout : this.bot_hor_layout;
    drawStars(this, this.layout.node, type, value);
  }

  private space(): void {
    const layout = this.layout;
    if (!layout || this.type === undefined) return;
    const [space, most] = {
      [StarType.Hero]: [this.heroLayoutSpace, this.heroLayoutMaxSpace],
      [StarType.Equip]: [this.equipLayoutSpace, this.equipLayoutMaxSpace],
      [StarType.Stone]: [this.stoneLayoutSpace, this.stoneLayoutMaxSpace],
    }[this.type] as [number, number];
    if (layout.type === LayoutType.HORIZONTAL) layout.spacingX = (this.node.width * space) / most;
    else layout.spacingY = (this.node.height * space) / most;
  }
}
