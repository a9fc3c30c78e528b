import type { SessionState } from './SessionState';
import type { Message } from './wire/Message';

/** The owner of the connection, which is told of everything that happens on it. */
export interface IWsClientAgent {
  onSocket_connect_success(serverId: number, isReconnect: boolean): void;
  /** A call of `onSocket_connect_close` follows. */
  onSocket_connect_error(serverId: number, state: number, isReconnect: boolean): void;
  /** `state` is `ClosedByUser`, `ServerIsSilent` or else what `onReconnect_state` returns. */
  onSocket_connect_close(serverId: number, state: SessionState, isReconnect: boolean): void;
  onSocket_recive(message: Message): void;
  /** The client does not reconnect in one of the `FINAL_STATES`. */
  onReconnect_state(): SessionState | null | undefined;
  onReconnect_Start(): void;
  /** Called when the client has given up reconnecting. */
  onReconnect_Timeout(): void;
}
