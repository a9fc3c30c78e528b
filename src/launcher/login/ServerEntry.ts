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
  /** Smaller ones come first. */
  priority: number;
  recommend?: unknown;
  /** The bundle versions that may see it; both 0: all. */
  showVerCode: number | string;
  entryVercode: number | string;
  /** Its tab in the list, and that tab's place. */
  serverTypeName: string;
  serverType: number;
  isJumpChooseSever?: number | string;
  iospay?: number | string;
  isOpenEx?: number | string;
  hideGM?: string;
  shenhe?: string;
  isMiniGame?: number | string;
  /** When the player was there last, for servers that have one of the player's roles. */
  tsp?: number;
}

/** One of the player's roles, as the account service knows it. */
export interface PlayerServer {
  /** -1: none. */
  sid: number | string;
  tsp: number;
}

/** What the platform's login gives. */
export interface AccountRecord {
  openId: string;
  userType: number | string;
  serverSign: string;
  timestamp: number | string;
}
