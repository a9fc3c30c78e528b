import { ConfigEnum } from '../../base/ConfigEnum';
import { SysDefine } from '../../base/SysDefine';
import type { PassId } from '../../base/tables';
import { WonComp } from '../../battle/result/WonComp';
import type { EndedBattle, ResultRecord } from '../../battle/result/ResultDefine';
import { ResultMgr } from '../../battle/result/ResultMgr';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { component, isValid, type Layout, Prefab, type SceneNode } from '../../engine';
import { PathDefine } from '../../framework/loader/PathDefine';
import { genAssetInfoAryByAssetItem } from '../../items/AssetHelper';
import { GameModel } from '../../models/GameModel';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { StateView } from '../../ui/display/StateView';
import { showPassRewards } from './showPassRewards';
import { listRewards } from '../../ui/common/listRewards';

declare global {
  interface Components {
    MlineWinComp: MlineWinComp;
  }
}

/**
 * States of the panel: with or without friends. After the first passes and the last one it leads back to the map, not to
 * the next fight.
 */
enum Look {
  Friends = 0,
  FriendsBack = 1,
  Plain = 3,
  PlainBack = 4,
}

const FIRST_PASSES: readonly PassId[] = [101, 102];
const SECOND_CHAPTER = 201;

/** The panel after a victory in the campaign: rewards, idle rewards of the pass, and the friends' progress. */
@component('MlineWinComp')
export class MlineWinComp extends WonComp {
  /** The idle rewards, with a child for each kind. */
  infoLo!: Layout;
  frdListParent!: SceneNode;
  look!: StateView;

  override setParams(record: ResultRecord): void {
    this.param = record;
    this._setMlineInfo();
    this._setState();
    this._setLb();
    this._setRewards();
    void this._updateFrdList();
  }

  private _setMlineInfo(): void {
    const passed = GameModel.inst.MMLine.getLowPassedId();
    showPassRewards(this, this.infoLo.node, passed, ['spicon', 'lbtime']);
  }

  private _setState(): void {
    this.look.CurState = lookAfter(GameModel.inst.MMLine.getLowPassedId());
  }

  private _setLb(): void {
    this.titleLb.text = ResultMgr.inst.getTitleName(this.param);
    this.infoLb.text = ResultMgr.inst.getInfo(this.param);
  }

  override updateCompWaitServerMsg(battle: EndedBattle): void {
    this.param.param = battle;
    this._setRewards();
  }

  private _setRewards(): void {
    const { rewards } = this.param.param;
    if (rewards) listRewards(this.rewardList, genAssetInfoAryByAssetItem(rewards));
  }

  private async _updateFrdList(): Promise<void> {
    if (!SystemOpen.checkSysOpen(SysDefine.S11)) return;
    const prefab = await this._load(PathDefine.uiCommon.frdRankList_prefab, Prefab);
    if (!prefab || !isValid(this) || !this.node.activeInHierarchy || !isValid(this.frdListParent)) return;
    this.frdListParent.addChild(prefab.instantiate());
  }
}

function lookAfter(passed: PassId): Look {
  if (FIRST_PASSES.includes(passed)) return Look.PlainBack;
  const hasFriends = SystemOpen.checkSysOpen(SysDefine.S11);
  const from = PiecemealCfgMgr.inst.getConfigDataByEnum(ConfigEnum.NextOpenByPassId) ?? 0;
  const { MMLine } = GameModel.inst;
  const hasNext = MMLine.getNextPassId(MMLine.getChapterId()) > passed;
  if (hasNext && (passed === SECOND_CHAPTER || passed >= from)) return hasFriends ? Look.Friends : Look.Plain;
  return hasFriends ? Look.FriendsBack : Look.PlainBack;
}
