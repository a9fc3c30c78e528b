import { onTestFinished, vi } from 'vitest';
import { clock } from '../src/engine';
import { NodeFiles } from '../src/engine/bundles/NodeFiles';

/** As on a slow phone: what is opened for the first time takes a while; or only what lies in that folder of assets. */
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
