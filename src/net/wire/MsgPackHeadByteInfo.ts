/** The widths of a frame header's fields in bytes, in their order. */
export class MsgPackHeadByteInfo {
  static readonly pack_size = 2;
  static readonly msgId = 4;
  static readonly netId = 4;
  static readonly pid = 4;
  static readonly clientIndex = 4;
  static readonly result_code = 4;
  static readonly specialData = 2;

  private static readonly sum =
    MsgPackHeadByteInfo.pack_size +
    MsgPackHeadByteInfo.msgId +
    MsgPackHeadByteInfo.netId +
    MsgPackHeadByteInfo.pid +
    MsgPackHeadByteInfo.clientIndex +
    MsgPackHeadByteInfo.result_code +
    MsgPackHeadByteInfo.specialData;

  static get_sum_size(): number {
    return MsgPackHeadByteInfo.sum;
  }
}
