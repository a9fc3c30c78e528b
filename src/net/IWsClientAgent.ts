import type { Message } from './wire/Message';

/** The owner of the connection, which is told of everything that happens on it. */
export interface IWsClientAgent {
  onSocket_connect_success(serverId: number, isReconnect: boolean): void;
  /** A call of `onSocket_connect_close` follows. */
  onSocket_connect_error(serverId: number, state: number, isReconnect: boolean): void;
  /** `state` is 1001 after a close by the user, 1006 when the server does not answer, else the owner's own state. */
  onSocket_connect_close(serverId: number, state: number, isReconnect: boolean): void;
  onSocket_recive(message: Message): void;
  /** The state of the session; 0 means normal. In some states the client does not reconnect. */
  onReconnect_state(): number | null | undefined;
  onReconnect_Start(): void;
  /** Called when the client has given up reconnecting. */
  onReconnect_Timeout(): void;
}
