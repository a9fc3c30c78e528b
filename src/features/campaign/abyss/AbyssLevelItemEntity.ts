import { SysDefine } from '../../../base/SysDefine';
import type { PassId } from '../../../base/tables';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { LevelStatus, levelPicture, NEXT_SCALE } from '../levelStatus';
import { AbyssType, PassStatus } from './AbyssDefine';
import { ABYSS_PassDivisor } from './abyssIds';
import type { LevelItemUI } from './LevelItemUI';
import { startAbyssFight } from './startAbyssFight';

/** A pass on the map of the abyss, in the difficulty that is shown. */
@regClassNameSign('AbyssLevelItemEntity')
export class AbyssLevelItemEntity extends Entity<LevelItemUI> {
  override prefabPath = PathDefine.uiHead.mlineAbyss.levelItem_prefab;
  override isUnique = false;
  override isOcclusion = false;

  passId: PassId = 0;
  lowPid: PassId = 0;
  levelStatus = LevelStatus.Stop;
  isOpen = false;
  isPassAll = false;

  private get mode() {
    return GameModel.inst.MAbyss;
  }

  /** The selected difficulty, or the easiest one where the pass has no other. */
  private get difficulty(): AbyssType {
    return this.mode.getAbyssTypeList(this.lowPid).length > 1 ? this.mode.getShowType() : AbyssType.Simple;
  }

  override onInit(): void {
    this.view.node.on('click', () => this.onBattle(), this);
  }

  setPassId(passId: PassId, isBoss: boolean): void {
    this.passId = passId;
    this.lowPid = passId % ABYSS_PassDivisor;
    this.updateView(isBoss);
  }

  updateView(isBoss: boolean): void {
    const { mode, view, lowPid, difficulty } = this;
    view.progLayout.active = false;
    view.titleLb.text = mode.getPassIdTitle(lowPid);
    this.isPassAll = mode.isPassAllEndByLowPId(lowPid);
    this.isOpen = mode.isOpenByLowPId(lowPid);
    const isWon = this.isPassAll || mode.isPassEndByPassId(difficulty * ABYSS_PassDivisor + lowPid);
    if (isWon) this.levelStatus = LevelStatus.Passed;
    else this.levelStatus = this.canFight(difficulty) ? LevelStatus.SoonPass : LevelStatus.Stop;
    this.setIsBoss(isBoss);
    this.updateItem();
  }

  private canFight(type: AbyssType): boolean {
    const isFull = type !== AbyssType.Simple;
    return this.isOpen && this.mode.isOpenByLowPIdAndType(this.lowPid, type, isFull) === PassStatus.Open;
  }

  private setIsBoss(isBoss: boolean): void {
    const { dizuoSp, finishSp, starNode } = this.view;
    const isNext = this.levelStatus === LevelStatus.SoonPass;
    finishSp.node.active = false;
    starNode.active = isNext && !isBoss;
    dizuoSp.node.active = !starNode.active;
    this.node.setScale(isNext ? NEXT_SCALE : 1);
    void dizuoSp.url(this, levelPicture('hard', this.levelStatus, isBoss));
  }

  updateItem(): void {
    this.view.fightNode.active = this.canFight(this.mode.getShowType());
  }

  /** Starts the fight if the pass is open, otherwise shows the pass's details. */
  onBattle(): void {
    const { mode, lowPid, difficulty } = this;
    const dPassId = difficulty * ABYSS_PassDivisor + lowPid;
    mode.setBatPassId(lowPid);
    mode.nameBattle(lowPid, difficulty);
    if (mode.getPassIdStatus(lowPid, difficulty) === PassStatus.Open) return void startAbyssFight(dPassId);
    Global.open(SysDefine.MLineCityInfo, {
      sysId: SysDefine.S30,
      dPassId,
      bToDuel: false,
    });
  }
}
