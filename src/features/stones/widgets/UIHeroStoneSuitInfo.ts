import { Color, component, type SceneNode } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { GameModel } from '../../../models/GameModel';
import type { StateView } from '../../../ui/display/StateView';
import type { StoneRecord, SuitRow } from '../StoneDefine';
import type { UISuitItem } from './UISuitItem';

declare global {
  interface Components {
    'HeroStone/UIHeroStoneSuitInfo': UIHeroStoneSuitInfo;
  }
}

/** Shows the sets of a hero's stones, of given stones, or one set. The update methods return whether there is any. */
@component('HeroStone/UIHeroStoneSuitInfo')
export class UIHeroStoneSuitInfo extends EntityView {
  uiSuitItem!: UISuitItem[];
  nodeParent!: SceneNode;
  noneParent!: SceneNode;
  /** 0 with icons, 1 without. */
  stateView: StateView | null = null;
  color1 = Color.parse('#40BE0E');
  color2 = Color.parse('#4C5561');

  updateData(eid: number, sn?: number): boolean {
    return this.show(GameModel.inst.MHeroStone.getShowHeroSuitData(eid, sn));
  }

  updateStoneData(stones: readonly (StoneRecord | null | undefined)[]): boolean {
    return this.show(GameModel.inst.MHeroStone.getHeroActionSuitData(stones));
  }

  updateStoneSuitData(id: number, eid: number): boolean {
    return this.show(GameModel.inst.MHeroStone.getShowStoneSuitData(id, eid));
  }

  updateStoneSuitIdData(suitId: number): boolean {
    return this.show(GameModel.inst.MHeroStone.getShowStoneSuitIdData(suitId));
  }

  showIcon(on: boolean): void {
    if (this.stateView) this.stateView.CurState = on ? 0 : 1;
  }

  getColor(active: boolean): Color {
    return active ? this.color1 : this.color2;
  }

  private show(rows: readonly SuitRow[]): boolean {
    const isAny = rows.length > 0;
    this.nodeParent.active = isAny;
    this.noneParent.active = !isAny;
    const [first, ...others] = rows;
    // If there is room, leaves a gap after the first effect.
    const places = rows.length < this.uiSuitItem.length ? [first, undefined, ...others] : rows;
    const colours = [this.getColor(true), this.getColor(false)] as const;
    this.uiSuitItem.forEach((item, i) => item.updateData(places[i], colours));
    return isAny;
  }
}
