import type { PSC } from '../../base/PSC';
import type { messages } from './messages';
import type { records } from './records';

/**
 * The fields of a message by name. Each value is the type, with "repeated", "optional" or "map<string, …>" if needed.
 * A plain field that was not sent is read as 0, false, "" or an empty list; an optional field, or a record, as null.
 */
export type Fields = Readonly<Record<string, string>>;

interface Plain {
  int32: number;
  int64: number;
  double: number;
  bool: boolean;
  string: string;
}

type Records = typeof records;
export type RecordName = keyof Records;

type Got<T> = T extends keyof Plain ? Plain[T] : T extends RecordName ? Received<Records[T]> : never;
type GotField<T> = T extends `repeated ${infer E}`
  ? Got<E>[]
  : T extends `map<string, ${infer E}>`
    ? Record<string, Got<E>>
    : T extends `optional ${infer E}`
      ? Got<E> | null
      : T extends keyof Plain
        ? Plain[T]
        : Got<T> | null;

type Put<T> = T extends keyof Plain ? Plain[T] : T extends RecordName ? Sent<Records[T]> : never;
type PutField<T> = T extends `repeated ${infer E}`
  ? readonly Put<E>[]
  : T extends `map<string, ${infer E}>`
    ? Readonly<Record<string, Put<E>>>
    : T extends `optional ${infer E}`
      ? Put<E>
      : Put<T>;

/** A decoded message or record, in which every field has a value. */
export type Received<F> = { -readonly [K in keyof F]: GotField<F[K]> };
/** A message or record to send: absent and null fields are not written. */
export type Sent<F> = { readonly [K in keyof F]?: PutField<F[K]> | null };

type Messages = typeof messages;
/** The names of messages that have an id. */
export type MessageName = keyof Messages & keyof typeof PSC;
/** The names of messages that the client may send as requests. */
export type RequestName = {
  [N in MessageName]: Messages[N] extends { req: Fields } ? N : never;
}[MessageName];

type NamesById = { [N in MessageName as (typeof PSC)[N]]: N };
type RequestsById = { [N in RequestName as (typeof PSC)[N]]: N };

/** The ids of all messages, and of those that the client may send as requests. */
export type MessageId = keyof NamesById;
export type RequestId = keyof RequestsById;
/** The name that belongs to an id: `NameOf<PSC.PlayerDLG>` is "PlayerDLG". */
export type NameOf<Id extends MessageId> = NamesById[Id];
export type RequestNameOf<Id extends RequestId> = RequestsById[Id];

/** The request of a message as the client sends it, and as the server reads it. */
export type Req<N extends RequestName> = Sent<Messages[N] extends { req: infer F } ? F : never>;
export type ReqRead<N extends RequestName> = Received<Messages[N] extends { req: infer F } ? F : never>;
/** The answer of a message as the client reads it, and as the server sends it. */
export type Resp<N extends MessageName> = Received<Messages[N]['resp']>;
export type RespSent<N extends MessageName> = Sent<Messages[N]['resp']>;
/** A shared record as it is read. */
export type Rec<N extends RecordName> = Received<Records[N]>;
