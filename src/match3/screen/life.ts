import { ConfigEnum } from '../../base/ConfigEnum';
import { LOG } from '../../base/LOG';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { BattleStyle } from '../../battle/engine/defs/DuelEnums';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Strings } from '../../framework/common/Strings';
import { Global } from '../../framework/hub/Global';
import { GameMgr } from '../../framework/hub/GameMgr';
import { GuideEvent, GuideEventId } from '../../framework/hub/GuideEvent';
import { Switch } from '../../launcher/Switch';
import { ADType } from '../../launcher/TaUtil';
import { GameModel } from '../../models/GameModel';
import { XControl } from '../board/XControl';
import { MsgXMainToDuel } from '../MsgXMainToDuel';
import { XiaoAnimManager } from '../XiaoAnimManager';
import type { XiaoMainEntity, XiaoMainParam } from '../XiaoMainEntity';
import { XiaoPoolManager } from '../XiaoPoolManager';
import { usesOf } from '../weapons/usesOf';
import { XiaoViewData } from '../XiaoViewData';
import { _stopAutoSwitch, autoMoveHero, onClickAutoXiaoByTq, toggleAuto } from './autoPlay';
import { playOn, timeEndStartDuel } from './ending';
import { initGuide, openGuideTool, tickHintTipsView } from './hints';
import { callbackXControl } from './playback';
import { sendGuideEvent } from './powers';
import { endTouches, isTouchEventEnd, onTouchShowWeapon } from './touches';
import * as rounds from './rounds';
import { forgetBoard, tellOfLostBoard } from './unfinished';

/* Sets up the board's screen, ends it, and handles the buttons around the board. */

const NO_MORE_HERE = Strings.s3120041;
const NO_MORE_TODAY = Strings.s3120042;
const MOVES_WILL_GO = Strings.s3120046;

/** Sets up the screen, only once. */
export function onInit(screen: XiaoMainEntity): void {
  if (screen._runOnInit) return;
  screen._runOnInit = true;
  initLayer(screen);
  const { param } = screen;
  if (Switch.DEBUG) LOG.L(`初始沙盘数据：${JSON.stringify(param)}`);
  screen.xcontrol = new XControl((message) => callbackXControl(screen, message));
  if (param) takeInput(screen, param);
}

function initLayer(screen: XiaoMainEntity): void {
  const { view, node } = screen;
  const viewData = (screen.viewData = new XiaoViewData());
  view.getParam = () => screen.param;
  view.initGuideEnable = (on, passId) => initGuide(screen, on, passId);
  view.openGuideTool = () => openGuideTool(screen);
  view.initData();
  screen.gridBgNode = view.gridBgNode;
  screen.gridNode = view.gridNode;
  screen.heroNode = view.heroNode;
  screen.animNode = view.animNode;
  viewData.width = node.width;
  viewData.height = node.height;
  XiaoPoolManager.inst.start();
  bindView(screen);
  viewData.setHintTipsWaitTime();
}

function bindView(screen: XiaoMainEntity): void {
  const { view, viewData } = screen;
  view.tickUpdate = () => playOn(screen);
  view.updateTick = () => {
    tickHintTipsView(screen);
    rounds.flyEnemy(screen);
  };
  view.onClickBack = () => givingUp(screen, () => resetXiao(screen));
  view.onClickCloseView = () => givingUp(screen, () => screen.handler?.([MsgXMainToDuel.exitXiaoXiao]));
  view.onClickTs = () => Global.open(SysDefine.XiapTs, ConfigEnum.XiaoTip);
  view.onClickUpLoadError = () => reportBoard(screen);
  view.onClickAD = () => void openADView(screen);
  view.onAutoXiao = () => toggleAuto(screen);
  view.onAutoXiaoByTq = () => onClickAutoXiaoByTq(screen);
  view.notifiStartDuel = () => timeEndStartDuel(screen);
  view.showWeaponHandCallBack = (slot, kind, touch) => onTouchShowWeapon(screen, slot, kind, touch);
  view.updateGuideStep = () => void viewData.runGuideStep++;
  view.showDuelHeroInfoComplete = (place) => (viewData.duelInfoPanelPos = place);
  view.showRuinExplorersInfo = (places) => (viewData.ruinExplorersPos = places);
}

function takeInput(screen: XiaoMainEntity, param: XiaoMainParam): void {
  const { view, viewData, xcontrol } = screen;
  view.tickEnable = true;
  for (const slot of param.weaponSkillData) {
    if (slot) slot.num = usesOf(slot);
  }
  viewData.xiaoParam = param;
  viewData.duelData = param.duelCustomData;
  screen.handler = viewData.param.handler;
  xcontrol.initData({ ...viewData.param, handler: null }, false);
  viewData.widthNum = xcontrol.widthNum;
  GuideEvent.inst.addNotify(GuideEventId.XiaoHasTool, hasWeapon, screen);
}

/** Whether a carried weapon has a use left. */
function hasWeapon(this: XiaoMainEntity): boolean {
  return this.param?.weaponSkillData.some((slot) => (slot?.num ?? 0) > 0) ?? false;
}

export function startView(screen: XiaoMainEntity, withButtons: boolean): void {
  onInit(screen);
  const { view, viewData, param, xcontrol } = screen;
  if (!param) return;
  void view.showBtn(withButtons).then(() => {
    if (!screen.destroyed) showPieces(screen);
  });
  view.updateBattleNode(true);
  viewData.startView = true;
  viewData.setBattleTip(param.step);
  viewData.setStepTip(param.step);
  viewData.initMergaSound();
  view.onEnterView();
  rounds.showFirst(screen);
  view.updateTimeData(param.showTime);
  showAdvert(screen);
  XiaoAnimManager.inst.start();
  GuideEvent.inst.emit(GuideEventId.XiaoShow, viewData.duelData, xcontrol.step);
}

/** Places the pieces when the board is shown for the first time. */
function showPieces(screen: XiaoMainEntity): void {
  const { view, viewData, xcontrol } = screen;
  void view.showArenaMergeTitle(true);
  if (viewData.showHero) return;
  viewData.showHero = true;
  tellOfLostBoard(screen);
  xcontrol.initHero();
  sendGuideEvent(screen);
}

/** Cleans up what would outlive the screen. */
export function endBoard(screen: XiaoMainEntity): void {
  if (!screen._runOnInit) return;
  screen.view.tickEnable = false;
  XiaoAnimManager.inst.clear();
  XiaoPoolManager.inst.clear();
  GuideEvent.inst.removeNotify(GuideEventId.XiaoHasTool, screen);
  endTouches(screen);
}

// ---------------------------------------------------------------- buttons

/** Leaves the board, but asks first if the player has watched an advertisement for it. */
function givingUp(screen: XiaoMainEntity, leave: () => void): void {
  const { viewData } = screen;
  const go = (): void => {
    forgetBoard();
    leave();
  };
  if (viewData.startDuel || viewData.addStepNum === 0) return go();
  viewData.question = GameMgr.inst.sendMsgToCreater(SysDefine.Dialog, {
    content: TextLanguage.getText(MOVES_WILL_GO),
    isDoubleBtn: true,
    confirmBtnCb: () => {
      // The fight may begin while the question closes.
      if (!screen.destroyed && !viewData.startDuel) go();
    },
  });
}

function resetXiao(screen: XiaoMainEntity): void {
  const { viewData, param } = screen;
  if (!viewData.initHeroComplete) return;
  if (viewData.debugXiao) return screen.disposeImmediately();
  if (param?.duelType === BattleStyle.braveTower)
    void GameMgr.inst.sendMsgToServer(PSC.BraveTowerReset, { aid: viewData.duelData.aid });
  screen.handler?.([MsgXMainToDuel.reset]);
}

/** Sends the board's input and moves to the server, for finding errors. */
function reportBoard({ param, xcontrol }: XiaoMainEntity): void {
  const init = JSON.stringify(param);
  const xiao = JSON.stringify(xcontrol.recordProcess);
  LOG.L(`三消数据：${init}`);
  LOG.L(`三消操作：${xiao}`);
  void GameMgr.inst.sendMsgToServer(PSC.XiaoLog, { init, xiao });
}

/** The text that says why an advertisement brings no more moves; null when it does. */
function advertProblem({ viewData, param }: XiaoMainEntity): number | null {
  const { MRole } = GameModel.inst;
  if (viewData.addStepNum >= MRole.getXiaoADAddMaxStep()) return NO_MORE_HERE;
  return MRole.getXiaoADNum(param!.duelType, viewData.duelData) <= 0 ? NO_MORE_TODAY : null;
}

export function showAdvert(screen: XiaoMainEntity): void {
  const { MRole } = GameModel.inst;
  screen.view.showAdvert(MRole.getXiaoADAddStep(), MRole.isHasAdNum() && advertProblem(screen) === null);
}

/** Adds moves for an advertisement, but only after the server has counted it: the server replays the moves. */
async function openADView(screen: XiaoMainEntity): Promise<void> {
  const { xcontrol, viewData, param } = screen;
  const { MRole } = GameModel.inst;
  if (xcontrol.step <= 0 || !param || viewData.awaitsSteps) return;
  const problem = advertProblem(screen);
  if (problem) return Global.showTipId(problem);
  const canGoOn = (): boolean => !screen.destroyed && xcontrol.step > 0;
  viewData.awaitsSteps = true;
  // Automatic play would use up the last move meanwhile, and the new moves would come too late.
  _stopAutoSwitch(screen);
  const isSeen = await Global.showADView(ADType.mline);
  const isCounted = isSeen && canGoOn() && (await MRole.saveXiaoAddNum()).code === 0;
  viewData.awaitsSteps = false;
  if (!canGoOn()) return;
  if (isCounted) {
    viewData.addStepNum++;
    xcontrol.addStep(MRole.getXiaoADAddStep());
    showAdvert(screen);
  }
  if (isTouchEventEnd(screen)) autoMoveHero(screen);
}
