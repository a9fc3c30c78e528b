import { SysDefine } from '../../base/SysDefine';
import type { GuideRow } from '../../base/tables/guide';
import { Utils } from '../../framework/common/Utils';
import { MsgDefine } from '../../framework/ecs/MsgDefine';
import { GuideEvent, GuideEventId } from '../../framework/hub/GuideEvent';
import { GameModel } from '../../models/GameModel';
import { Goto } from '../../navigation/GotoSystem';
import { SystemOpen } from '../../navigation/SystemOpen';
import type { IBAction } from './behavior/BAction';
import { GuideDefine } from './GuideDefine';
import { GuideTreeBuilder } from './GuideTreeBuilder';
import { isBusy, isViewOpen } from './isBusy';
import { pauseDuel, tell } from './steps/GBTool';
import { gbTree, type Tree } from './steps/GBTree';

type Arguments = readonly (number | string)[];

const DUEL_VIEW = 'duelView';
const CAMPAIGN_FIGHT = SysDefine.S3;
/** Milliseconds: so often it looks whether the player has come to rest. */
const REST_CHECK = 200;
const CALM_CHECKS = 4;
/** For a screen that he was to look at: it may wait for the server. */
const LOST_CHECKS = 25;

/** The step that closes the screen of a won fight. */
const WIN_ROW: GuideRow = {
  Id: -1,
  trigger: 0,
  pam: [],
  pam_stop: [],
  UI: ['share_win', 'btnGreen'],
  mast: 1,
  tipsPo: [0, 0],
  img: '',
  delay: 0,
  btnBorder: [0, 0, 0, 0],
  fguide: [],
  ifFun: 0,
  ifparam: [],
  nestId: [],
  repeat: 0,
};

/** Touches are held from the moment the screen begins to load until the step's own mask stands. */
export function waitUI(tree: Tree, name: string): void {
  const hold = (): void => GuideEvent.inst.emit(GuideEventId.DisableScreenTouch);
  const { name: label } = tree;
  const opening = (): Tree => {
    const loading = gbTree(label).waitViewLoadBefore(name).call(hold);
    const entering = gbTree(label)
      .waitViewEnter(name)
      .call(hold)
      .call(() => loading.stop());
    return gbTree(label).parallelAll(loading, entering);
  };
  const shown = (): Tree => gbTree(label).waitViewShow(name).call(hold).waitSecond(0.1);
  tree.ifElse(() => Utils.getNodeFromTop(name) !== null, shown(), opening());
}

/** A screen that may yet have to open. What only hides behind a reward has not closed. */
function waitClosed(tree: Tree, name: string): Tree {
  const isClosed = (): boolean => !isViewOpen(name);
  const isGone = (): boolean => Utils.getNodeFromTop(name) === null;
  return tree
    .ifElse(isClosed, gbTree(tree.name).waitViewShow(name))
    .waitViewClose(name)
    .waitUntil(isGone, REST_CHECK);
}

/** Tells when something has been so at that many checks in a row. */
function lasting(isSo: () => boolean, checks: number): () => boolean {
  let count = 0;
  return () => {
    count = isSo() ? count + 1 : 0;
    return count >= checks;
  };
}

/** Goes on once the player has looked around in a screen, or when it never comes: his next tap may have led elsewhere. */
function waitSeen(tree: Tree, name: string): void {
  const part = (): Tree => gbTree(tree.name);
  const isLost = lasting(() => Utils.getNodeFromTop(name) === null && !isBusy(), LOST_CHECKS);
  tree.parallelAny(waitClosed(part(), name), part().waitUntil(isLost, REST_CHECK));
}

/**
 * Tells when he has come to rest, in that screen if there is one, and has not just been shown enough: then his next fight
 * comes first. On the way from one fight to the next there are moments without a sign of either.
 */
function takesTurn(id: number, screen = ''): () => boolean {
  const { MGuide } = GameModel.inst;
  const isThere = (): boolean => screen === '' || isViewOpen(screen);
  const isCalm = lasting(() => isThere() && MGuide.lesson === null && !isBusy(), CALM_CHECKS);
  return () => {
    // Its scene has been told just now.
    if (MGuide.lesson === id) return true;
    if (!isCalm() || MGuide.lessonsLeft === 0) return false;
    MGuide.lessonsLeft--;
    MGuide.lesson = id;
    return true;
  };
}

/** Goes on once the player has left a fight that is on the screen, and those into which he goes straight on. */
function waitFightEnd(id: number, tree: Tree, screen?: string): void {
  tree
    .ifElse(() => isViewOpen(DUEL_VIEW), gbTree(tree.name).waitViewClose(DUEL_VIEW))
    .waitUntil(takesTurn(id, screen), REST_CHECK);
}

/** Has him close the result of such a fight. */
function leaveFight(id: number, tree: Tree): void {
  const isEnded = (): boolean => isViewOpen(WIN_ROW.UI[0]!);
  const leaving = gbTree(tree.name).ifElse(isEnded, null, gbTree(tree.name).waitDuelResultOpen());
  leaving.sequence(GuideTreeBuilder.buildSingleGbTree(GuideDefine.any_ridmsg, WIN_ROW));
  tree.ifElse(() => isViewOpen(DUEL_VIEW), leaving).waitUntil(takesTurn(id), REST_CHECK);
}

/** The parameter of a screen as a table writes it. */
function readParam(param: number | string | undefined): unknown {
  try {
    return JSON.parse(String(param));
  } catch {
    return param;
  }
}

/**
 * Appends what a trigger of that row waits for or does. Any other code does nothing.
 *
 * | Code | Arguments | |
 * | --- | --- | --- |
 * | 2 | level | the player's |
 * | 3, 5 | screen | is there; has closed |
 * | 4 | system, pass | won in pagoda or camp |
 * | 6, 10 | pass; and moves | its board is there; has so many moves left |
 * | 7, -7 | 0 to leave the fight first, pass; screen | won in the campaign, or that screen has closed; won in the abyss |
 * | 7 | 0, pass, '', screen | the same, and the player has come to that screen |
 * | 8 | system, text, first row of the lesson | has opened, and the banner says so |
 * | 11 | system, parameter | is opened for him |
 * | 12 | quality | of a piece on the board |
 * | 13 | system | or the step is left out |
 * | 14 | system | is closed, or the way to it: asked once, and an open one never ends it |
 * | 15, 16, 23 | count; group, state; level | draws of ten; an achievement; the level of achievements |
 * | 18, 21 | style, pass; kind, count | a fight begins; pauses when so few are left |
 * | 19 | bought, system | the first recharge |
 * | 20 | seconds | |
 * | 22, 25, 26, 27 | | shows the board's tools; pauses the fight; a size for a hero; the list of activities |
 * | 24 | chapter | the way there has been shown |
 */
export function makeGuideType(id: number, code: number, args: Arguments, tree: Tree): void {
  const [p0, p1, p2, p3] = args;
  const number = Number(p0 ?? 0);
  const areNumbers = [p0, p1].every((value) => typeof value === 'number');
  switch (code) {
    case 2:
      return void tree.waitPlayerLv(number);
    case 3:
      return waitUI(tree, String(p0 ?? ''));
    case 4:
      return void tree.waitSysPass(p0, p1);
    case 5:
      return waitSeen(tree, String(p0 ?? ''));
    case 6:
      return void tree.waitXiaoShow(p0);
    case 7: {
      const part = (): Tree => gbTree(tree.name);
      const hasSeen = p2 ? waitClosed(part(), String(p2)) : null;
      tree.parallelAny(part().waitMLinePassId(Number(p1 ?? 0)), hasSeen);
      if (p0 !== 0) return;
      return waitFightEnd(id, tree, String(p3 ?? ''));
    }
    case -7:
      tree.waitAbyssPassId(Number(p1 ?? 0));
      return p0 === 0 ? waitFightEnd(id, tree) : undefined;
    case 8:
      tree.waitSysOpen(number);
      leaveFight(Number(p2 ?? id), tree);
      return void tree.sysOpenShow(p0, p1);
    case 10:
      return void tree.waitXiaoStep(p0, p1);
    case 11:
      return void tree.gotoSysId(number, readParam(p1));
    case 12:
      return void tree.anyId(GuideEventId.XiaoZi, [p0]);
    case 13:
      return void tree.call(() => {
        if (SystemOpen.checkSysOpen(number)) return;
        tree.stop();
        GuideEvent.inst.emit(GuideEventId.GuideInterrupt, id);
      });
    case 14:
      return void tree.ifElse(() => Goto.isSysOpen(number), gbTree(tree.name).parallelAny());
    case 15:
      return void tree.waitTenRecruit(p0);
    case 16:
      return void tree.waitAchieveTask(p0, p1);
    case 18:
      return void tree.waitDuelStart(p0, p1);
    case 19:
      return void tree.waitChargeBuy(p0, p1);
    case 20:
      return void tree.waitSecond(number);
    case 21:
      return void tree.waitDuelNumPause(CAMPAIGN_FIGHT, p0, p1, p2);
    case 22:
      return void tree.call(() => tell(MsgDefine.showToolTipsGuide));
    case 23:
      return void tree.waitAchieveLv(p0);
    case 24:
      return void tree.waitMLinePassAniComplete(p0);
    case 25:
      return void tree.call(() => pauseDuel(false));
    case 26:
      return void (areNumbers && tree.call(() => tell(MsgDefine.DuelScaleSkel, { heroId: p0, scale: p1 })));
    case 27:
      return void (typeof p0 === 'number' && tree.call(() => tell(MsgDefine.showMainActList, p0)));
    default:
  }
}

/** Appends the way on. Test 1 asks the open board for a tool that is left; all others pass. */
export function makeGuideIf(test: number, tree: Tree, first: IBAction | null, second: IBAction | null): void {
  const hasTool = (): boolean => GuideEvent.inst.require(GuideEventId.XiaoHasTool).includes(true);
  tree.ifElse(() => test !== 1 || hasTool(), first, second);
}
