import { TextAsset } from '../../engine/assets/TextAsset';
import { parts } from '../../launcher/parts';
import { TaEvent } from '../../launcher/TaEvent';
import { TriggerLogic } from '../../launcher/TgPoint';
import { PSC } from '../../base/PSC';
import { PFL } from './PFL';
import { SchemaCodec, type MessageTypes } from './SchemaCodec';

const reason = (error: unknown) => (error instanceof Error ? error.message : String(error));

/** The client's message codec. After the schema has been read, it knows the types of every message id. */
export class ProtoHelper {
  static _protoRoot: SchemaCodec | null = null;
  static _protoModelDict = new Map<number, MessageTypes>();
  static readonly _pathRoot = 'assets/abdesigns/';

  /** True from the loading of the schema at the start until the game restarts. */
  static get isLoaded(): boolean {
    return ProtoHelper._protoRoot !== null;
  }

  /**
   * Loads the schema and replaces any earlier one. Rejects when that fails; bodies cannot be encoded until a later
   * call succeeds.
   */
  static async loadProto(): Promise<void> {
    ProtoHelper._protoRoot = null;
    const path = ProtoHelper._pathRoot + PFL[0].replace('.proto', '');
    TriggerLogic(TaEvent.cfg_loading);
    const schema = await parts.LoadMgr.getInstance().onLoadAsset(path, TextAsset);
    if (!schema) throw new Error(`the schema "${path}" could not be loaded`);
    ProtoHelper.readSchema(schema.text, PSC);
    TriggerLogic(TaEvent.cfg_loading_end);
  }

  /** Reads a schema from text, replacing any earlier one, and registers the types of the given messages. */
  static readSchema(text: string, table: Readonly<Record<string, string | number>>): void {
    ProtoHelper._protoRoot = new SchemaCodec(text);
    ProtoHelper.protoModelDict(table);
  }

  /** Registers the request and reply type of every message in a table of names and ids. */
  static protoModelDict(table: Readonly<Record<string, string | number>>): void {
    for (const [name, id] of Object.entries(table)) {
      // An enum object also maps its ids to names; those entries are skipped.
      if (typeof id !== 'number') continue;
      ProtoHelper._protoModelDict.set(id, { req: `qe1.${name}Req`, resp: `qe1.${name}Resp` });
    }
  }

  static encode_protobuff_pack(id: number, body?: object | null): Uint8Array {
    try {
      return ProtoHelper.codec().encode(ProtoHelper.types(id).req, body);
    } catch (error) {
      throw new Error(`encode_protobuff_pack error! the MsgID:${id}\n${reason(error)}`, { cause: error });
    }
  }

  static decode_protobuff_resp_pack(id: number, bytes: Uint8Array): object | null {
    return ProtoHelper.decode(id, 'resp', bytes);
  }

  static decode_protobuff_req_pack(id: number, bytes: Uint8Array): object | null {
    return ProtoHelper.decode(id, 'req', bytes);
  }

  static destory(): void {
    ProtoHelper._protoRoot = null;
    ProtoHelper._protoModelDict.clear();
  }

  private static decode(id: number, side: keyof MessageTypes, bytes: Uint8Array): object | null {
    try {
      return ProtoHelper.codec().decode(ProtoHelper.types(id)[side], bytes);
    } catch (error) {
      console.error(`decode_protobuff_pack error! the MsgID:${id}\n${reason(error)}`);
      return null;
    }
  }

  private static codec(): SchemaCodec {
    if (!ProtoHelper._protoRoot) throw new Error('no schema is loaded');
    return ProtoHelper._protoRoot;
  }

  private static types(id: number): MessageTypes {
    const types = ProtoHelper._protoModelDict.get(id);
    if (!types) throw new Error('unknown message id');
    return types;
  }
}
