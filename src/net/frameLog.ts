import { type DecodedPack, MsgPackHelper } from './wire/MsgPackHelper';

export type IdTable = Readonly<Record<string, string | number>>;

/** The field of each message that proves the player's identity: it must not appear in logs. */
const SECRET_FIELDS: Readonly<Record<string, string>> = {
  PlayerDLG: 'info',
  PlayerCLR: 'sign',
  PlayerREC: 'sign',
  PlayerSign: 'sign',
};

type LoggedPack = Pick<DecodedPack, 'msgId' | 'netId' | 'pid' | 'clientIndex' | 'protobuff_data'>;

/** The log line of a frame that is sent. */
export function sentLine(tag: string, pack: LoggedPack, table: IdTable): string {
  return `${tag}sendMsg ${headText(pack, table)}[${pack.msgId}] = {"m":${bodyText(pack, table) ?? '[]'}}`;
}

/** The log line of a frame that is sent again, decoded from its bytes. */
export function resentLine(tag: string, frame: Uint8Array, table: IdTable): string {
  return sentLine(tag, MsgPackHelper.decode_req_full_pack(frame), table);
}

/** The log line of a received frame. */
export function receivedLine(tag: string, pack: DecodedPack, table: IdTable): string {
  const head = `${headText(pack, table)}, serverIndex = ${pack.serverIndex}`;
  return `${tag}recvMsg ${head}[${pack.msgId}] = {"m":[${bodyText(pack, table) ?? ''}],"r":${pack.result}}`;
}

function headText({ msgId, netId, pid, clientIndex }: LoggedPack, table: IdTable): string {
  return `pid = ${pid}, nid = ${netId}, name = ${table[msgId]}, clientIndex = ${clientIndex}`;
}

function bodyText({ msgId, protobuff_data }: LoggedPack, table: IdTable): string | null {
  if (!protobuff_data) return null;
  const secret = SECRET_FIELDS[table[msgId]];
  return JSON.stringify(protobuff_data, (key, value) => (key === secret && value ? '***' : value));
}
