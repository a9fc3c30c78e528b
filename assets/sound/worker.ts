// Renders sounds in a worker, because a piece of music takes longer than a frame.
import { render } from './index';

addEventListener('message', ({ data: name }: MessageEvent<string>) => {
  const sound = render(name) ?? null;
  const channels = sound?.channels.map(({ buffer }) => buffer) ?? [];
  // transfers the buffers instead of copying them
  (postMessage as (message: unknown, transfer: Transferable[]) => void)({ name, sound }, channels);
});
