import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest';
import { TextAsset } from '../../engine/assets/TextAsset';
import { parts } from '../../launcher/parts';
import { TaEvent } from '../../launcher/TaEvent';
import { TaReport } from '../../launcher/TaReport';
import { PSC } from '../../base/PSC';
import { schemaText } from '../schema/schemaText';
import { MsgPackHelper } from './MsgPackHelper';
import { ProtoHelper } from './ProtoHelper';

const request = (msgId: number, protobuff_data: object | null) =>
  MsgPackHelper.encode_full_pack({
    msgId,
    netId: 7,
    pid: 12345,
    clientIndex: 3,
    serverIndex: 0,
    protobuff_data,
  });

const hex = (bytes: Uint8Array) => Buffer.from(bytes).toString('hex');

/** A server's frame, made from a request's bytes by setting the result code. */
function withResult(frame: Uint8Array, code: number): Uint8Array {
  new DataView(frame.buffer).setInt32(18, code);
  return frame;
}

describe('frames', () => {
  beforeEach(() => ProtoHelper.readSchema(schemaText(), PSC));
  afterEach(() => {
    ProtoHelper.destory();
    vi.restoreAllMocks();
  });

  test('a heartbeat is a header alone', () => {
    const frame = request(PSC.KeepAlive, null);
    expect(hex(frame)).toBe('0018000003ef00000007000030390000000300000000' + '0000');
    expect(MsgPackHelper.decode_resp_full_pack(frame).protobuff_data).toBeNull();
  });

  test('a request reads back as it was built', () => {
    const body = { info: 'ann', psid: 3, inside: true };
    const pack = MsgPackHelper.decode_req_full_pack(request(PSC.PlayerDLG, body));
    expect(pack).toMatchObject({
      msgId: PSC.PlayerDLG,
      netId: 7,
      pid: 12345,
      clientIndex: 3,
      result: 0,
      serverIndex: 0,
    });
    expect(pack.protobuff_data).toMatchObject({ psid: 3 });
  });

  test('an optional field that was not sent differs from a sent 0', () => {
    const read = (body: object) => {
      const codec = ProtoHelper._protoRoot!;
      return codec.decode('qe1.StoneRecord', codec.encode('qe1.StoneRecord', body)) as {
        sn: number | null;
        lv: number;
      };
    };
    expect(read({ sn: 0 }).sn).toBe(0);
    expect(read({}).sn).toBeNull();
    expect(read({}).lv).toBe(0);
  });

  test('a schema may be indented and have comments', () => {
    const schema = `
      syntax = "proto3"; // {
      package qe1;
      message PlayerDLGReq { /* } */ message Part { int32 id = 1; }
        repeated Part parts = 1;
        Kind kind = 2; }
        enum Kind { none = 0; some = 1; }
      message Other { int32 id = 1; }`;
    ProtoHelper.readSchema(schema, PSC);
    const body = { parts: [{ id: 7 }], kind: 1 };
    expect(MsgPackHelper.decode_req_full_pack(request(PSC.PlayerDLG, body)).protobuff_data).toEqual(body);
  });

  test('64-bit numbers are plain numbers', () => {
    const codec = ProtoHelper._protoRoot!;
    expect(codec.decode('qe1.Wallet', codec.encode('qe1.Wallet', { coin: 9e15 }))).toMatchObject({
      coin: 9e15,
    });
  });

  test('the body of a failed reply is not read', () => {
    const frame = withResult(request(PSC.PlayerDLG, { psid: 3 }), 5);
    expect(MsgPackHelper.decode_resp_full_pack(frame)).toMatchObject({ result: 5, protobuff_data: null });
    expect(MsgPackHelper.decode_req_full_pack(frame, false).protobuff_data).toMatchObject({ psid: 3 });
  });

  test('bytes that make no message are reported, and the frame still arrives', () => {
    const report = vi.spyOn(console, 'error').mockImplementation(() => {});
    const frame = request(PSC.PlayerDLG, { psid: 3 });
    frame.fill(0xff, 24);
    expect(MsgPackHelper.decode_resp_full_pack(frame)).toMatchObject({
      msgId: PSC.PlayerDLG,
      protobuff_data: null,
    });
    expect(report.mock.calls[0][0]).toMatch(/^decode_protobuff_pack error! the MsgID:101\n/);
  });

  test('a body without a type, and one that does not fit a frame, are refused', () => {
    expect(() => request(-999, {})).toThrow(/^encode_protobuff_pack error! the MsgID:-999\n/);
    expect(() => request(PSC.PlayerDLG, { info: 'x'.repeat(65536) })).toThrow(/too long/);
    ProtoHelper.destory();
    expect(() => request(PSC.PlayerDLG, {})).toThrow(/^encode_protobuff_pack error!/);
  });
});

test('loadProto loads the schema anew each time, and a failure leaves none', async () => {
  const points: string[] = [];
  const paths: string[] = [];
  let schema: TextAsset | null = new TextAsset(schemaText());
  const onLoadAsset = (path: string): Promise<any> => (paths.push(path), Promise.resolve(schema));
  parts.App = { CODE: 1 };
  parts.LoadMgr = { getInstance: () => ({ onLoadAsset }) };
  vi.spyOn(TaReport, 'upload').mockImplementation((event) => void points.push(TaEvent[event]));
  await ProtoHelper.loadProto();
  expect([paths, points]).toEqual([['assets/abdesigns/protofiles/Code'], ['cfg_loading', 'cfg_loading_end']]);
  expect(request(PSC.PlayerDLG, { psid: 3 }).length).toBeGreaterThan(24);

  schema = null;
  await expect(ProtoHelper.loadProto()).rejects.toThrow('protofiles/Code');
  expect(() => request(PSC.PlayerDLG, { psid: 3 })).toThrow(/^encode_protobuff_pack error!/);
  expect(request(PSC.KeepAlive, null)).toHaveLength(24);
  expect(points).toHaveLength(3);
});
