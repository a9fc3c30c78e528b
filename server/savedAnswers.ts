import { type Player, playerPart } from './Player';

declare module './Player' {
  interface PlayerData {
    /** What this session's latest changes were answered with: client index and frame. */
    answers: [clientIndex: number, frame: string][];
  }
}

playerPart('answers', () => []);

/** More than a client can have under way. */
const SAVED_ANSWERS = 64;

export function keepAnswer({ data }: Player, clientIndex: number, answer: Uint8Array): void {
  const frame = Buffer.from(answer).toString('base64');
  data.answers = [...data.answers.slice(1 - SAVED_ANSWERS), [clientIndex, frame]];
}

export function savedAnswer({ data }: Player, clientIndex: number): Uint8Array | undefined {
  const saved = data.answers.find(([index]) => index === clientIndex);
  return saved && new Uint8Array(Buffer.from(saved[1], 'base64'));
}
