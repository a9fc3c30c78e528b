import { PSC } from '../../base/PSC';
import { RankTid } from '../../base/RankTid';
import { SysDefine } from '../../base/SysDefine';
import { clock, type Timer } from '../../engine';
import { ClockTask } from '../../framework/containers/ClockTask';
import { ClockTaskMgr } from '../../framework/containers/ClockTaskMgr';
import { BindId, BindIdArray } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Message } from '../../framework/ecs/Message';
import type { Reply } from '../../framework/hub/GameMgr';
import { GameModel } from '../../models/GameModel';
import { BaseRedModel } from '../../navigation/BaseRedModel';
import { light } from '../../navigation/light';
import { Red } from '../../navigation/Red';
import { SystemOpen } from '../../navigation/SystemOpen';
import { SearchErr, SearchState } from './BeastIslandDefine';
import { BeastIslandHelper } from './BeastIslandHelper';

/** Milliseconds to wait before checking: messages about heroes come in bursts. */
const PAUSE = 300;

const WAITING: readonly SearchState[] = [SearchState.Finish, SearchState.Box];

/** The red dots of the beast island. */
@regClassNameSign('RedModelBeastIsland')
export class RedModelBeastIsland extends BaseRedModel {
  private _heroCountdownId?: Timer;

  override onDestroy(): void {
    this._heroCountdownId?.stop();
  }

  override checkAllRed(): void {
    this.checkDifficulty();
    this.checkSearches();
  }

  // ---------------------------------------------------------------- messages

  @BindIdArray([PSC.getHero, PSC.deleteHero, PSC.pushHeros])
  protected _recvHero(): void {
    this._heroCountdownId?.stop();
    this._heroCountdownId = clock.after(PAUSE, () => {
      if (SystemOpen.checkSysOpen(SysDefine.S50)) this.checkSearches();
    });
  }

  @BindId(PSC.BeastIslandInfo)
  protected _onInfo({ sMsg }: Reply<PSC.BeastIslandInfo>): void {
    this.checkAllRed();
    for (const { id } of sMsg?.plds ?? []) this._addPlunderTimeOut(id);
  }

  @BindId(PSC.BeastIslandBat)
  protected _onBat(): void {
    this.checkAllRed();
  }

  @BindId(PSC.BeastAchieveReward)
  protected _onAch(): void {
    this.checkDifficulty();
  }

  @BindIdArray([
    PSC.BeastPlunder,
    PSC.BeastPlunderAdd,
    PSC.BeastPlunderBox,
    PSC.BeastPlunderCancel,
    PSC.BeastPlunderReward,
  ])
  protected _onSearch({ sMsg }: Reply<PSC.BeastPlunder>): void {
    this.checkSearches();
    if (sMsg?.pld) this._addPlunderTimeOut(sMsg.pld.id);
  }

  @BindId(PSC.PushPioneer)
  protected _onPioneer(_message: Message): void {
    GameModel.inst.MFPass.updateRewardRed(RankTid.R20);
  }

  // ---------------------------------------------------------------- dots

  private checkDifficulty(): void {
    const { MBeastIsland } = GameModel.inst;
    const difficulty = BeastIslandHelper.safeGetLvCfg(MBeastIsland.ceng)?.difficulty ?? 0;
    const waits = BeastIslandHelper.getDiffAchCfgs(difficulty).some(
      ({ id, level_id }) => level_id <= MBeastIsland.ceng && !MBeastIsland.achIsGet(id),
    );
    light(Red.keys.BeastIslandDiffReward, waits);
  }

  private checkSearches(): void {
    const states = BeastIslandHelper.getSearchCfgs().map((site) => {
      const state = BeastIslandHelper.getSearchState(site);
      const waits = WAITING.includes(state);
      light(Red.keys['BeastIslandSearchBox{0}'], waits, [site.id]);
      return state;
    });
    const mayStart =
      BeastIslandHelper.getFreeSearchPit() > 0 &&
      states.includes(SearchState.Normal) &&
      GameModel.inst.MHero.getAllHeros().some(
        ({ eid }) => BeastIslandHelper.checkSearchErr(eid) === SearchErr.None,
      );
    light(Red.keys.BeastIslandSearchTeam, mayStart);
  }

  /** Checks a site's dots again when its search next changes by itself. */
  private _addPlunderTimeOut(id: number): void {
    const name = `BeastIslandSearch${id}`;
    ClockTaskMgr.inst.delTask(name);
    const due = BeastIslandHelper.getNextDue(id);
    if (due === 0) return;
    const look = (): void => {
      this.checkSearches();
      this._addPlunderTimeOut(id);
    };
    ClockTaskMgr.inst.addTask(new ClockTask(due + 1, name, this, look));
  }
}
