import { type Player, playerPart } from './Player';

declare module './Player' {
  interface PlayerData {
    /** What this session's latest changes were answered with: client index and frames. */
    answers: [clientIndex: number, ...frames: string[]][];
  }
}

playerPart('answers', () => []);

/** The answer to a request, after all else that the client hears of it. */
export type Frames = readonly Uint8Array[];

/** More than a client can have under way. */
const SAVED_ANSWERS = 64;

export function keepAnswer({ data }: Player, clientIndex: number, answer: Frames): void {
  const frames = answer.map((frame) => Buffer.from(frame).toString('base64'));
  data.answers = [...data.answers.slice(1 - SAVED_ANSWERS), [clientIndex, ...frames]];
}

export function savedAnswer({ data }: Player, clientIndex: number): Frames | undefined {
  const [, ...frames] = data.answers.find(([index]) => index === clientIndex) ?? [];
  return frames.length > 0 ? frames.map((frame) => new Uint8Array(Buffer.from(frame, 'base64'))) : undefined;
}
