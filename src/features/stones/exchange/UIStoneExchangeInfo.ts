import { PSC } from '../../../base/PSC';
import { component, type Label, type List, type Sprite } from '../../../engine';
import { EntityView } from '../../../framework/ecs/EntityView';
import { getQualityRotain } from '../../../ui/helpers/HeroStone';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Stone } from '../../../items/builders';
import { GameModel } from '../../../models/GameModel';
import type { LockBtnComp } from '../../../ui/controls/LockBtnComp';
import type { StoneAttribute, StoneRecord } from '../StoneDefine';
import { UIHeroStoneAttr } from '../widgets/UIHeroStoneAttr';
import type { UIHeroStoneSuitInfo } from '../widgets/UIHeroStoneSuitInfo';

declare global {
  interface Components {
    'StoneExchange/UIStoneExchangeInfo': UIStoneExchangeInfo;
  }
}

@component('StoneExchange/UIStoneExchangeInfo')
export class UIStoneExchangeInfo extends EntityView {
  stoneIcon!: Sprite;
  stoneBgKuang!: Sprite;
  suitInfo!: UIHeroStoneSuitInfo;
  stoneName!: Label;
  lockCom!: LockBtnComp;
  list!: List;
  _lisData: StoneAttribute[] = [];
  _data: StoneRecord | null = null;

  override onLoad(): void {
    this.lockCom.onClick = () => {
      if (this._data) void GameMgr.inst.sendMsgToServer(PSC.stoneLock, { stid: this._data.stid });
    };
  }

  updateData(stone: StoneRecord): void {
    const { MHeroStone } = GameModel.inst;
    const { id, stid, eid, lv, ma, sa } = stone;
    const place = MHeroStone.getStoneType(stid);
    this._data = stone;
    void this.stoneIcon.url(this, Stone.getIconUrl(id));
    this._lisData = MHeroStone.getShowStoneAttr(id, lv, ma, sa ?? []);
    this.list.renderEvent = (row, i) =>
      row.getComponent(UIHeroStoneAttr)!.updateView(this._lisData[i] ?? [], i);
    this.list.numItems = this._lisData.length;
    this.lockCom.updateLock(stone.lock === 1);
    void this.stoneBgKuang.url(this, id > 0 ? Stone.getKuangUrl(id) : '');
    this.stoneBgKuang.node.angle = getQualityRotain(place);
    this.suitInfo.updateStoneSuitData(id, eid);
    this.stoneName.text = MHeroStone.getStoneName(stid) + MHeroStone.getPosName(place);
  }

  /** Sets the padlock to the real state: the tap has already changed its picture. */
  showLock(): void {
    if (this._data) this.lockCom.updateLock(GameModel.inst.MHeroStone.getStoneLockState(this._data.stid));
  }
}
