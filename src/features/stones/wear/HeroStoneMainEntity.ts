import { PSC } from '../../../base/PSC';
import { SysDefine } from '../../../base/SysDefine';
import { Prefab } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { BindId, BindIdArray, BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import type { Message } from '../../../framework/ecs/Message';
import { MsgDefine } from '../../../framework/ecs/MsgDefine';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { PLACES, STONE_CHANGES } from '../StoneDefine';
import { open } from '../stoneScreens';
import type { TappedPlace } from './UIHeroStoneItem';
import type { UIHeroStoneMain } from './UIHeroStoneMain';

interface Param {
  heros: readonly { eid?: number }[];
  index?: number;
}

/** The stones of a hero; a tab of the hero's details. */
@BindSys(SysDefine.S28)
@regClassNameSign('HeroStoneMainEntity')
export class HeroStoneMainEntity extends Entity<UIHeroStoneMain, Param> {
  override prefabPath = PathDefine.stoneMain;
  override isOcclusion = false;
  eid = 0;
  /** The number of the team that is shown. */
  _teamNo = 1;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiHead.tysys.sysstone.taozhuang_prefab, Prefab);
  }

  override onInit(): void {
    const { view, param } = this;
    this.eid = param.heros[param.index ?? 0]?.eid ?? 0;
    view.callbackSwitch = () => this.openSwitch(1);
    view.callbackTakeOffStone = () => this.onClickTakeOffStone();
    view.callbacGetStone = () => open(SysDefine.S35);
    view.callbackTJStone = () => open(SysDefine.HeroStoneRecommendEntity, this.eid);
    view.callbackShowAttr = () => open(SysDefine.HeroStoneAttrHelpEntity);
    view.onClickStoneCallBack = (place) => this.onClickStone(place);
    view.onClickTeam = (team) => {
      this._teamNo = team;
      this.updateView();
    };
    view.onClickUseTeam = () =>
      void GameMgr.inst.sendMsgToServer(PSC.stoneSuit, { eid: this.eid, sn: this._teamNo });
  }

  override onEnter(): void {
    this.heroIdxChange(this.eid);
  }

  onTabSwitchEnter(): void {}
  onTabSwitchExit(): void {}

  /** Called when the surrounding screen shows another hero. */
  heroIdxChange(eid: number): void {
    this.eid = eid;
    this.view.defTeamNo(GameModel.inst.MHeroStone.getTeamNo(eid));
  }

  updateView(): void {
    this.view.updateView(this.eid, this._teamNo);
  }

  onClickStone({ posType, stid }: TappedPlace): void {
    if (stid > 0) open(SysDefine.HeroStoneInfoEntity, [{ eid: this.eid, stid, teamNo: this._teamNo }]);
    else this.openSwitch(posType);
  }

  private openSwitch(showType: number): void {
    const { heros } = this.param;
    const index = Math.max(
      heros.findIndex(({ eid }) => eid === this.eid),
      0,
    );
    open(SysDefine.HeroStoneSwitchEntity, { heros, index, showType, teamNo: this._teamNo });
  }

  /** Takes off all stones; if there are none, puts on the best free ones. */
  onClickTakeOffStone(): void {
    const { MHeroStone } = GameModel.inst;
    const stids = this.view.hasStone ? Array<number>(PLACES).fill(0) : MHeroStone.getOneKeyWear(this.eid);
    const current = MHeroStone.getHeroWearStone(this.eid, this._teamNo);
    if (stids.every((stid, i) => stid === current[i])) return Global.showTipId(Strings.s300073);
    void GameMgr.inst.sendMsgToServer(PSC.stoneWear, { eid: this.eid, stids, sn: this._teamNo });
  }

  @BindId(MsgDefine.UpdateHeroArrow)
  protected updateBtnArrow(message?: Message<null, { show?: boolean }>): void {
    this.view.btnSwitch.node.active = message?.cMsg?.show ?? true;
  }

  @BindId(PSC.stoneSuit)
  protected onRciveStoneSuit({ code }: Message): void {
    if (code === 0) this.heroIdxChange(this.eid);
  }

  /** The page also says for which places the player has free stones. */
  @BindIdArray(STONE_CHANGES)
  protected onReciveStoneWear({ code }: Message): void {
    if (code === 0) this.updateView();
  }
}
