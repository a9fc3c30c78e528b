import type { Message } from './wire/Message';

/** The owner of the connection: hears all that happens on it. */
export interface IWsClientAgent {
  onSocket_connect_success(serverId: number, isReconnect: boolean): void;
  /** A close follows. */
  onSocket_connect_error(serverId: number, state: number, isReconnect: boolean): void;
  /** The state is 1001 after a close by the user, 1006 when the server no longer answers, else the owner's own. */
  onSocket_connect_close(serverId: number, state: number, isReconnect: boolean): void;
  onSocket_recive(message: Message): void;
  /** 0 when all is well; some states keep the client from connecting again. */
  onReconnect_state(): number | null | undefined;
  onReconnect_Start(): void;
  /** The client has stopped trying. */
  onReconnect_Timeout(): void;
}
