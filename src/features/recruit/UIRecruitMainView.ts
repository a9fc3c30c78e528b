import { component, type SceneNode } from '../../engine';
import { ASSET } from '../../base/ASSET';
import { ATYPE } from '../../base/ATYPE';
import { RecruitType } from '../../base/Define';
import { TICKET } from '../../base/ItemDefine';
import type { Entity } from '../../framework/ecs/Entity';
import { EntityView } from '../../framework/ecs/EntityView';
import { GameModel } from '../../models/GameModel';
import type { ResourceBarItem, ResourceBarsComp } from '../../ui/composite/ResourceBarsComp';
import type { AddPrefabComp } from '../../ui/systems/AddPrefabComp';
import type { PoolRecord } from './ModelRecruit';
import { UIRecruitActView } from './UIRecruitActView';
import type { UIRecruitBg } from './UIRecruitBg';
import { UIRecruitContentView } from './UIRecruitContentView';

declare global {
  interface Components {
    UIRecruitMainView: UIRecruitMainView;
  }
}

const TICKETS = new Map<number, number>([
  [RecruitType.RT_Normal, TICKET.normal],
  [RecruitType.RT_Legend, TICKET.legend],
]);

/** The view of the recruitment screen; its buttons and its banner are separate prefabs. */
@component('UIRecruitMainView')
export class UIRecruitMainView extends EntityView {
  topNode!: ResourceBarsComp;
  scoreNode!: SceneNode;
  addPrefabContnet!: AddPrefabComp;
  addPrefabAction!: AddPrefabComp;
  uiBg!: UIRecruitBg;
  /** Says that draws also bring gifts. */
  tjslNode!: SceneNode;

  showId: number = RecruitType.RT_Normal;
  iRecruit?: PoolRecord;
  act?: UIRecruitActView;
  contnetComp?: UIRecruitContentView;
  _defIndex = 0;
  /** Called when a pool's tab is tapped. */
  onSelectPool: (rcid: number) => void = () => {};
  updateScore: (rcid: number, record?: PoolRecord) => void = () => {};

  addContent(entity: Entity): void {
    void this.addPrefabContnet.addView(entity, this, (node) => {
      this.contnetComp = node.getComponent(UIRecruitContentView)!;
      this.contnetComp.onSelectPool = (rcid) => this.onSelectPool(rcid);
      this.contnetComp.btnTab.selectBtn(this._defIndex);
      this.contnetComp.updateView(this.showId);
    });
  }

  addAction(entity: Entity): void {
    void this.addPrefabAction.addView(entity, this, (node) => {
      this.act = node.getComponent(UIRecruitActView)!;
      this.act.updateView(this.showId);
    });
  }

  updateView(rcid: number): void {
    this.showId = rcid;
    this.iRecruit = GameModel.inst.MRecruit.getRecruitData(rcid);
    this.updateScore(rcid, this.iRecruit);
    this.act?.updateView(rcid);
    this.contnetComp?.updateView(rcid);
    this.uiBg.updateData(rcid);
    this.showPurse(rcid);
    const hasGifts = GameModel.inst.MAct.isActOpen(ATYPE.ChickenGift);
    this.tjslNode.active = rcid === RecruitType.RT_Legend && hasGifts;
  }

  private showPurse(rcid: number): void {
    const purse: ResourceBarItem[] = [
      { proId: ASSET.zhs, subId: TICKETS.get(rcid) ?? TICKET.heart },
      { proId: ASSET.diamond, subId: 0, isShowAddBtn: true },
    ];
    // If the bars are still loading, they start with this list.
    this.topNode.compList = purse;
    this.topNode.updateBars(purse);
  }
}
