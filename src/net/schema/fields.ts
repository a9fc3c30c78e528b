import type { PSC } from '../../base/PSC';
import type { messages } from './messages';
import type { records } from './records';

/**
 * A message's fields by name. Each is told by one word, the type, with "repeated", "optional" or "map<string, …>"
 * where it applies. A plain field that was not sent reads as 0, false, "" or an empty list; an optional one, and a
 * record, as null.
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

/** A decoded message or record: every field can be read. */
export type Received<F> = { -readonly [K in keyof F]: GotField<F[K]> };
/** A message or record to send: what is left out, or null, is not written. */
export type Sent<F> = { readonly [K in keyof F]?: PutField<F[K]> | null };

type Messages = typeof messages;
/** Those without an id are told in `messages.ts` alone. */
export type MessageName = keyof Messages & keyof typeof PSC;
/** Messages that the client may start. */
export type RequestName = {
  [N in MessageName]: Messages[N] extends { req: Fields } ? N : never;
}[MessageName];

type NamesById = { [N in MessageName as (typeof PSC)[N]]: N };
type RequestsById = { [N in RequestName as (typeof PSC)[N]]: N };

/** The id of a message, and of one that the client may start. */
export type MessageId = keyof NamesById;
export type RequestId = keyof RequestsById;
/** The name of an id: `NameOf<PSC.PlayerDLG>` is "PlayerDLG". */
export type NameOf<Id extends MessageId> = NamesById[Id];
export type RequestNameOf<Id extends RequestId> = RequestsById[Id];

/** What the client sends under a name, and how the server reads it. */
export type Req<N extends RequestName> = Sent<Messages[N] extends { req: infer F } ? F : never>;
export type ReqRead<N extends RequestName> = Received<Messages[N] extends { req: infer F } ? F : never>;
/** What the server sends under a name, and how the client reads it. */
export type Resp<N extends MessageName> = Received<Messages[N]['resp']>;
export type RespSent<N extends MessageName> = Sent<Messages[N]['resp']>;
/** A shared record as it is read. */
export type Rec<N extends RecordName> = Received<Records[N]>;
