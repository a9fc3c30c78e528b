// Renders sounds beside the page: a piece of music takes longer than a frame.
import { render } from './index';

addEventListener('message', ({ data: name }: MessageEvent<string>) => {
  const sound = render(name) ?? null;
  const channels = sound?.channels.map(({ buffer }) => buffer) ?? [];
  // The buffers change hands, they are not copied.
  (postMessage as (message: unknown, transfer: Transferable[]) => void)({ name, sound }, channels);
});
