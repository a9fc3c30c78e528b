import { TeamType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import type { Asset, BeastIslandMissionRow } from '../../base/tables';
import { Prefab } from '../../engine';
import { BindId, BindIdArray, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { drawInParts } from '../../framework/ecs/drawInParts';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { PathDefine } from '../../framework/loader/PathDefine';
import { AssetHelp, getAssetNum } from '../../items/AssetHelper';
import { MainMode } from '../lineup/EmbattleDefine';
import { EmbattleHelper } from '../lineup/EmbattleHelper';
import type { EmbattleParam, EnemyTeam } from '../lineup/EmbattleParam';
import { GameModel } from '../../models/GameModel';
import { StateView } from '../../ui/display/StateView';
import type { BeastIsLandMainView } from './BeastIsLandMainView';
import { BeastIslandHelper } from './BeastIslandHelper';

/** The main screen of the beast island: the next floor between its neighbours, its rewards and its fight. */
@BindSys(SysDefine.S50)
@regClassNameSign('BeastIsLandMainEntity')
export class BeastIsLandMainEntity extends Entity<BeastIsLandMainView> {
  override prefabPath = PathDefine.uiHead.beastIsland.beastIslandMain_prefab;
  private readonly _model = GameModel.inst.MBeastIsland;
  private readonly _maxCeng = BeastIslandHelper.getLvCfgLen();
  private readonly draw = drawInParts(this);
  /** The floor that is shown and can be fought for. */
  private _curCeng = 0;
  private _lvCfg?: BeastIslandMissionRow;
  private _cengs: (number | undefined)[] = [];
  private _challCost: readonly Asset[] = [];

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.beastIsland.item.beastIslandLevel_prefab, Prefab);
  }

  /** Draws anew also after a fight: changes that came while the screen was hidden were not drawn. */
  override onEnable(): void {
    this.refresh();
    this.redraw();
  }

  override onEnter(): void {
    void this._model.sendRec(this._curCeng);
  }

  private refresh(): void {
    this._curCeng = Math.min(this._model.ceng + 1, this._maxCeng);
    this._lvCfg = BeastIslandHelper.getLvCfg(this._curCeng);
    this._cengs = BeastIslandHelper.getMainCengs();
    this._challCost = BeastIslandHelper.getChallengeCost();
  }

  private redraw(): void {
    const { view } = this;
    this.draw(
      () => view.setDiff(this._lvCfg?.difficulty ?? 0).setChallBtnVis(this._model.ceng < this._maxCeng),
      () => view.updateCengs(this._cengs),
      () => view.updateRec(this._curCeng),
      () => view.updateChallengeCost(this._challCost),
    );
  }

  // ---------------------------------------------------------------- the prefab's buttons call these

  _genRankParam(): RankTid {
    return RankTid.R20;
  }

  /** Returns whether the player can pay for the fight; if not, shows where to get what is lacking. */
  _checkEmbattleOpen(): boolean {
    const lacking = this._challCost.find((cost) => AssetHelp.getAssetHas(...cost) < getAssetNum(cost));
    if (!lacking) return true;
    GameModel.inst.MMBag.showBugRes(lacking[0], lacking[1]);
    return false;
  }

  _genEmbattleParam(): EmbattleParam {
    const { _lvCfg: floor, _curCeng: ceng } = this;
    const { checkEmbattlePitLock } = BeastIslandHelper;
    return {
      sysId: SysDefine.S50,
      ttype: TeamType.Atk,
      tIdx: 0,
      mode: MainMode.Mul,
      title: floor?.name ?? '',
      tIdxDefs: floor?.level_id.flatMap(guardsOf) ?? [],
      selfBuffIds: floor?.buff_our,
      selfServerBuffIds: floor?.objective,
      defBuffIds: floor?.buff,
      defServerBuffIds: floor?.objective_2,
      exSelfRenderer(tIdx, place, slot) {
        const state = place.getComponent(StateView)!;
        // Places whose floor has not been won yet stay locked.
        if (!checkEmbattlePitLock(slot, tIdx, false)) state.CurState = CLOSED;
      },
      upCondition: (_team, _eid, slot, tIdx, showTip) => checkEmbattlePitLock(slot, tIdx, showTip),
      onClickStart: () => {
        void this._model.sendBat(ceng);
        return true;
      },
    };
  }

  // ---------------------------------------------------------------- the server's replies

  @BindId(PSC.PushBeastIslandEnergy)
  protected _recvEnergy({ code }: Message): void {
    if (code !== 0) return;
    this._challCost = BeastIslandHelper.getChallengeCost();
    this.view.updateChallengeCost(this._challCost);
  }

  @BindIdArray([PSC.BeastIslandRec, PSC.BeastIslandBat])
  protected _recvMsg({ mId, code }: Message): void {
    if (code !== 0) return;
    this.refresh();
    if (mId === PSC.BeastIslandRec) {
      this.view.updateRec(this._curCeng);
      return;
    }
    void this._model.sendRec(this._curCeng);
    this.redraw();
  }
}

/** State of a line-up place that is still locked. */
const CLOSED = 1;

function guardsOf(id: number): EnemyTeam[] {
  const row = BeastIslandHelper.getBattleCfg(id);
  if (!row) return [];
  const { aq, bb, star, attribute } = row;
  const helper = EmbattleHelper.inst;
  return [
    { ids: aq, power: helper.getTeamPowerByCP8(aq, attribute), team: helper.getTeamByCP8(aq, bb, star) },
  ];
}
