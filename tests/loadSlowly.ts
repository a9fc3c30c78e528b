import { expect, onTestFinished, vi } from 'vitest';
import { clock } from '../src/engine';
import { NodeFiles } from '../src/engine/bundles/NodeFiles';

/**
 * Delays the loading of assets, as on a slow phone; with `name`, only of files with this in their address, such as
 * "ui.bag". Without such a file, the test would check nothing, and so fails.
 */
export function loadSlowly(ms = 400, name = ''): void {
  const { text } = NodeFiles.prototype;
  let isMet = false;
  const slow = vi.spyOn(NodeFiles.prototype, 'text').mockImplementation(async function (
    this: NodeFiles,
    address,
  ) {
    if (address.includes(name)) {
      isMet = true;
      await clock.sleep(ms);
    }
    return text.call(this, address);
  });
  onTestFinished(() => {
    slow.mockRestore();
    expect(isMet, `a file like ${name} was loaded`).toBe(true);
  });
}
