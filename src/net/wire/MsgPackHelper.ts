import { joinFrame } from './joinFrame';
import { MsgPackHead } from './MsgPackHead';
import { MsgPackHeadByteInfo } from './MsgPackHeadByteInfo';
import { ProtoHelper } from './ProtoHelper';

/** The decoded fields of a frame. */
export interface DecodedPack {
  msgId: number;
  netId: number;
  pid: number;
  clientIndex: number;
  result: number;
  protobuff_data: object | null;
  /** Always null: the special-data channel is switched off. */
  specialData: null;
  serverIndex: number;
}

/** Encodes and decodes the frames between client and game server. */
export class MsgPackHelper {
  static decode_head_pack(bytes: Uint8Array): MsgPackHead {
    const head = new MsgPackHead();
    head.decode_head(head, bytes);
    return head;
  }

  static is_had_protobuff_data(head: MsgPackHead, bytes: Uint8Array): boolean {
    const headSize = MsgPackHeadByteInfo.get_sum_size();
    return bytes.length > headSize && head._pack_size > headSize;
  }

  static decode_resp_protobuff_pack(bytes: Uint8Array, head: MsgPackHead): object | null {
    if (!MsgPackHelper.is_had_protobuff_data(head, bytes)) return null;
    return ProtoHelper.decode_protobuff_resp_pack(head._msgId, MsgPackHelper.body(bytes, head));
  }

  static decode_req_protobuff_pack(bytes: Uint8Array, head: MsgPackHead): object | null {
    if (!MsgPackHelper.is_had_protobuff_data(head, bytes)) return null;
    return ProtoHelper.decode_protobuff_req_pack(head._msgId, MsgPackHelper.body(bytes, head));
  }

  static is_had_special_data(_head: MsgPackHead, _bytes: Uint8Array): boolean {
    return false;
  }

  static decode_special_pack(_bytes: Uint8Array, _head: MsgPackHead): null {
    return null;
  }

  static decode_resp_full_pack(bytes: Uint8Array, skipBodyOnError = true): DecodedPack {
    return MsgPackHelper.decode(bytes, skipBodyOnError, MsgPackHelper.decode_resp_protobuff_pack);
  }

  static decode_req_full_pack(bytes: Uint8Array, skipBodyOnError = true): DecodedPack {
    return MsgPackHelper.decode(bytes, skipBodyOnError, MsgPackHelper.decode_req_protobuff_pack);
  }

  /** Encodes a request. Its result code is always 0. */
  static encode_full_pack(pack: Omit<DecodedPack, 'specialData' | 'result'>): Uint8Array {
    const head = new MsgPackHead();
    head._msgId = pack.msgId;
    head._netId = pack.netId;
    head._pid = pack.pid;
    head._clientIndex = pack.clientIndex;
    head._special_data_size = pack.serverIndex;
    const body = pack.protobuff_data
      ? ProtoHelper.encode_protobuff_pack(pack.msgId, pack.protobuff_data)
      : null;
    return joinFrame(head, body);
  }

  private static body(bytes: Uint8Array, head: MsgPackHead): Uint8Array {
    return bytes.subarray(MsgPackHeadByteInfo.get_sum_size(), head._pack_size);
  }

  private static decode(
    bytes: Uint8Array,
    skipBodyOnError: boolean,
    readBody: (bytes: Uint8Array, head: MsgPackHead) => object | null,
  ): DecodedPack {
    const head = MsgPackHelper.decode_head_pack(bytes);
    const skipBody = skipBodyOnError && head._res_code !== 0;
    return {
      msgId: head._msgId,
      netId: head._netId,
      pid: head._pid,
      clientIndex: head._clientIndex,
      result: head._res_code,
      protobuff_data: skipBody ? null : readBody(bytes, head),
      specialData: null,
      serverIndex: head._special_data_size,
    };
  }
}
