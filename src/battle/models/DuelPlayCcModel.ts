import { type DuelCameraType, DuelHelper } from '../DuelHelper';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { BattleMode, BattleStyle, DuelType } from '../engine/defs/DuelEnums';
import { spread, unitRecord } from './battleUnits';
import { DuelDefaultModel } from './DuelDefaultModel';
import { TopViewState } from './PveTopView';

/** PvE battles that are shown from a finished report, without a board */
export class DuelPlayCcModel extends DuelDefaultModel {
  override updateSceneNode(): void {
    super.updateSceneNode();
    const isMatch = this.battleType === BattleStyle.arenaMerge;
    if (this._viewTopNode) this._viewTopNode.state = isMatch ? TopViewState.normal : TopViewState.boss;
  }

  override async addXiaoView(): Promise<boolean> {
    return false;
  }

  override startMoveFightView(): void {}

  override playStartTxView(): void {
    void this.addStartTx();
  }

  /** Without a board, the battlefield stays in the middle for the whole fight. */
  override setCameraType(type: DuelCameraType): void {
    this._duelView._cameraType = type;
    DuelHelper.inst.setMoveViewRange(DuelDataMgr.getDuelOtherRef()?.pveBgOffSets[0]);
    this._duelView.nodes._layoutNode.setPosition(0, DuelHelper.inst.moveViewRange);
  }

  override async addHeroFunc(): Promise<void> {
    this.initRandomArray(this._duelJson.randomSeed[0]);
    const records = this.drawOrder.flatMap((type) => {
      const data = this.sideData(type);
      return (data.battleInfomation ?? []).map(([heroId, pos, level, key]) =>
        spread(unitRecord(data, type, heroId, pos, level, key, this.sides[type].eid++), this.randomNext()),
      );
    });
    for (const unit of await this.getHeroObjs(records, BattleMode.pve)) this.enlist(unit);
    for (const type of [DuelType.atkDuel, DuelType.defDuel]) this.updateFightNumByType(type);
  }

  override updateFightNumView(): void {
    for (const type of [DuelType.atkDuel, DuelType.defDuel])
      this._viewTopNode?.showPower(type, this.sides[type].power, true);
  }
}
