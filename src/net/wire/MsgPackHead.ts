import { MsgPackHeadByteInfo as Width } from './MsgPackHeadByteInfo';

/** The header of a frame. All integers travel in network byte order. */
export class MsgPackHead {
  /** Length of the whole frame, header included. */
  _pack_size = 0;
  _msgId = -1;
  _netId = -1;
  _pid = -1;
  _clientIndex = -1;
  _res_code = 0;
  /** The server index: together with the client index it identifies a frame, so that repeated ones are noticed. */
  _special_data_size = 0;

  decode_head(head: MsgPackHead, bytes: Uint8Array): void {
    const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength);
    let at = 0;
    head._pack_size = view.getUint16(at);
    head._msgId = view.getInt32((at += Width.pack_size));
    head._netId = view.getInt32((at += Width.msgId));
    head._pid = view.getInt32((at += Width.netId));
    head._clientIndex = view.getInt32((at += Width.pid));
    head._res_code = view.getInt32((at += Width.clientIndex));
    head._special_data_size = view.getUint16(at + Width.result_code);
  }

  /** Writes the header into the beginning of `bytes`, by default into a new array. */
  encode_head(bytes: Uint8Array = new Uint8Array(Width.get_sum_size())): Uint8Array {
    const view = new DataView(bytes.buffer, bytes.byteOffset);
    let at = 0;
    view.setUint16(at, this._pack_size);
    view.setInt32((at += Width.pack_size), this._msgId);
    view.setInt32((at += Width.msgId), this._netId);
    view.setInt32((at += Width.netId), this._pid);
    view.setInt32((at += Width.pid), this._clientIndex);
    view.setInt32((at += Width.clientIndex), this._res_code);
    view.setUint16(at + Width.result_code, this._special_data_size);
    return bytes;
  }
}
