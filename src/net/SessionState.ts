/** How a session stands, or why its connection has ended. Players read some of the numbers in messages. */
export enum SessionState {
  Normal = 0,
  /** The account has logged in on another device. */
  Replaced = 1,
  Halted = 2,
  Kicked = 3,
  /** The server has asked for a new start. */
  Reload = 4,
  /** Handled like `LoginRefused`; nothing here sets it. */
  Ended = 1000,
  /** The client has closed the connection for good. */
  ClosedByUser = 1001,
  /** After a reconnection, the server has refused the login. */
  LoginRefused = 1002,
  /** The player's data have not arrived yet. */
  NoPlayerYet = 1003,
  /** After a reconnection, the server has refused `PlayerOnline`. */
  OnlineRefused = 1004,
  /** After a reconnection, the server has refused to tell its time. */
  TimeRefused = 1005,
  ServerIsSilent = 1006,
}

/** In these states the client does not connect again. */
export const FINAL_STATES = [
  SessionState.Replaced,
  SessionState.Halted,
  SessionState.Kicked,
  SessionState.Ended,
  SessionState.LoginRefused,
  SessionState.ServerIsSilent,
] as const;
