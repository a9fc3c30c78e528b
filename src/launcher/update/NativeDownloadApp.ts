import { LogLevel } from '../../base/LOG';
import type { NativeShell } from '../native/NativeShell';
import { Switch } from '../Switch';

export enum DownloadAPPCode {
  success,
  fail,
}

const RETRIES = 5;

export function logApp(text: string): void {
  if (Switch.logs(LogLevel.Log)) console.log(`[updateapp] ${text}`);
}

/** Downloads the package of a whole new app. */
export class NativeDownloadApp {
  static create(
    shell: NativeShell,
    address: string,
    path: string,
    progress: (chunk: number, received: number, expected: number) => void,
  ): Promise<DownloadAPPCode> {
    logApp(`storageUrl::${path}`);
    let errors = 0;
    let largest = 0;
    return new Promise((resolve) => {
      const start = (): void =>
        shell.download(address, path, {
          done: () => resolve(DownloadAPPCode.success),
          failed(error) {
            logApp(`err:: ${error}`);
            if (errors >= RETRIES) return resolve(DownloadAPPCode.fail);
            logApp(`retry:: ${++errors}`);
            start();
          },
          progress(chunk, received, expected) {
            logApp(`byteRecvd::${chunk} totalByteRecv::${received} totalByteExp::${expected}`);
            largest = Math.max(largest, expected);
            progress(chunk, received, largest);
          },
        });
      start();
    });
  }
}
