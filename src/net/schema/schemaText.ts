import type { Fields } from './fields';
import { messages } from './messages';
import { records } from './records';

function messageText(name: string, fields: Fields): string {
  const lines = Object.entries(fields).map(([field, type], index) => `  ${type} ${field} = ${index + 1};`);
  return `message ${name} {\n${lines.join('\n')}\n}`;
}

/** The protocol's schema as text, for client and server. Every message gets a request and a reply type. */
export function schemaText(): string {
  const parts = ['syntax = "proto3";', 'package qe1;'];
  for (const [name, fields] of Object.entries(records)) parts.push(messageText(name, fields));
  for (const [name, message] of Object.entries<{ req?: Fields; resp: Fields }>(messages)) {
    parts.push(messageText(`${name}Req`, message.req ?? {}), messageText(`${name}Resp`, message.resp));
  }
  return parts.join('\n');
}
