export enum ServerState {
  WaitOpen = 1,
  /** Maintenance. */
  WeiHu,
  LiangHao,
  YongJi,
  BaoMan,
  Close,
}

/** The picture of each state, in "assets/resources/common/img3". */
export const StatusSpDic: Readonly<Record<ServerState, string>> = {
  [ServerState.WaitOpen]: 'dl_icon_gray',
  [ServerState.WeiHu]: 'dl_icon_gray',
  [ServerState.LiangHao]: 'dl_icon_green',
  [ServerState.YongJi]: 'dl_icon_yellow',
  [ServerState.BaoMan]: 'dl_icon_red',
  [ServerState.Close]: 'dl_icon_gray',
};

/** A game server, as the server list describes it. "0" turns a feature off. */
export interface ServerEntry {
  id: number | string;
  name: string;
  host: string;
  port: number | string;
  status: ServerState;
  /** Servers with smaller numbers come first. */
  priority: number;
  recommend?: unknown;
  /** The first and the last bundle version that can see the server; both 0 if all can */
  showVerCode: number | string;
  entryVercode: number | string;
  /** The name of the server's tab in the list, and the position of that tab */
  serverTypeName: string;
  serverType: number;
  isJumpChooseSever?: number | string;
  iospay?: number | string;
  isOpenEx?: number | string;
  hideGM?: string;
  shenhe?: string;
  isMiniGame?: number | string;
  /** When the player last used the server; only for servers on which the player has a role */
  tsp?: number;
}

/** One of the player's roles, as the account service knows it. */
export interface PlayerServer {
  /** -1 for none */
  sid: number | string;
  tsp: number;
}

/** The result of the platform's login */
export interface AccountRecord {
  openId: string;
  userType: number | string;
  serverSign: string;
  timestamp: number | string;
}
