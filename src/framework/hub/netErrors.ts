import { clock } from '../../engine';
import { SysDefine } from '../../base/SysDefine';
import { MainTextDic } from '../../launcher/tips/MainTextDic';
import { Strings } from '../common/Strings';
import { TextLanguage } from '../common/TextLanguage';
import { SceneMgr } from '../ecs/SceneMgr';
import { managers } from '../managers';
import { NotifitionMainEntity } from '../../launcher/notice/NotifitionMainEntity';
import { MainSceneMgr } from '../../launcher/view/MainSceneMgr';
import { type FINAL_STATES, SessionState } from '../../net/SessionState';
import type { NetError } from './DefineType';
import { GameMgr } from './GameMgr';
import { Global } from './Global';

const DELAY = 10;

/** What the player reads when the connection has ended for good, by its state. */
const FINAL_TEXTS: Readonly<Partial<Record<SessionState, number>>> = {
  [SessionState.Replaced]: Strings.s3130001,
  [SessionState.Halted]: Strings.s2260016,
  [SessionState.Kicked]: Strings.s2260045,
  [SessionState.Ended]: Strings.s3170030,
  [SessionState.LoginRefused]: Strings.s3170030,
  [SessionState.ServerIsSilent]: Strings.s3170030,
} satisfies Record<(typeof FINAL_STATES)[number], number>;
const RETRY_TEXT = Strings.s2260017;
/** States in which the connection exists, but a step of the new login has failed. */
const RETRY_STATES = [SessionState.NoPlayerYet, SessionState.OnlineRefused, SessionState.TimeRefused];

/** The connection may be lost before the text tables are loaded. */
const textOf = (id: number, state?: number): string =>
  (TextLanguage.getText(id) || MainTextDic.s25) + (state === undefined ? '' : `ret:${state}`);

const restart = (): void => void managers.Launch.restart();
const tryAgain = (): void => GameMgr.inst.wsClient?.autoReConnectAction();

function open(param: NetError): void {
  // A notice that the player still reads from the launch may be a web page, which would cover the buttons.
  if (param.confirmCB) MainSceneMgr.getInstance().removeNodeByName(NotifitionMainEntity.NAME);
  void GameMgr.inst.sendMsgToCreater(SysDefine.NetError, param, 'ST_Canvas', 'ST_Top');
}

const openSoon = (param: NetError): void => void clock.after(DELAY, () => open(param));

/** Tells the player how the connection stands. */
export const netErrors = {
  showTrying(): void {
    open({ state: 2, dec: textOf(Strings.s3130002) });
  },

  showGivenUp(): void {
    open({ state: 1, dec: textOf(RETRY_TEXT), confirmCB: tryAgain, cancelCB: restart });
  },

  /**
   * Tells the player why the connection was closed. Most states need no message: the
   * client connects again by itself, or the player has closed the connection.
   */
  showClosed(state: SessionState, isReconnect: boolean): void {
    const final = FINAL_TEXTS[state];
    if (final !== undefined) {
      const dec = textOf(final, state === SessionState.ServerIsSilent ? state : undefined);
      openSoon({ state: 0, dec, confirmCB: restart });
    } else if (RETRY_STATES.includes(state) && isReconnect) {
      openSoon({ state: 1, dec: textOf(RETRY_TEXT, state), confirmCB: tryAgain, cancelCB: restart });
    } else if (state === SessionState.NoPlayerYet) Global.showTipId(Strings.s3130007);
  },

  close(): void {
    SceneMgr.inst.activeEnv?.removeEntityByNameFromStage('ST_Canvas', 'ST_Top', 'NetEntity');
  },
};
