import { onTestFinished, vi } from 'vitest';
import { clock } from '../src/engine';
import { NodeFiles } from '../src/engine/bundles/NodeFiles';

/** Delays the loading of assets, as on a slow phone; with `folder`, only of assets below that folder. */
export function loadSlowly(ms = 400, folder = ''): void {
  const { text } = NodeFiles.prototype;
  const slow = vi.spyOn(NodeFiles.prototype, 'text').mockImplementation(async function (
    this: NodeFiles,
    address,
  ) {
    if (address.includes(folder)) await clock.sleep(ms);
    return text.call(this, address);
  });
  onTestFinished(() => slow.mockRestore());
}
