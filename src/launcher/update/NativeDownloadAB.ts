import { GameCFG } from '../GameCFG';
import { LogLevel } from '../../base/LOG';
import type { NativeShell } from '../native/NativeShell';
import { Switch } from '../Switch';
import { ManifestStepTask } from './ManifestStepTask';

export enum DownloadABCode {
  success,
  fail,
  /** The scripts must restart. */
  restart,
}

type Progress = (done: number, total: number, step: number, steps: number) => void;

function log(text: string): void {
  if (Switch.logs(LogLevel.Log)) console.log(`[updateab] ${text}`);
}

function logError(text: string): void {
  if (Switch.logs(LogLevel.Error)) console.error(text);
}

/** Updates the bundles to the server's version, with one archive per version. */
export class NativeDownloadAB {
  static async create(
    shell: NativeShell,
    /** Returns the digest of a file's content. */
    digest: (path: string) => string,
    folder: string,
    progress: Progress,
  ): Promise<DownloadABCode> {
    const { versoin, gameConfig } = GameCFG;
    const { increUpdatePrefix = '', increUpdateMd5 = {} } = gameConfig?.gameConfig ?? {};
    const packageUrl = `${increUpdatePrefix}${versoin.serverAppVerStr()}/`;
    log(`remoteUrl ${packageUrl}`);
    const local = JSON.stringify({ version: versoin.getLocalAppABVerStr() });
    log('start update incre');
    const first = versoin.localABVersion() + 1;
    const steps = versoin.serverABVersion() - first + 1;
    let result = DownloadABCode.success;
    for (let step = 0; step < steps; step++) {
      const version = first + step;
      const archive = `${version - 1}-${version}.zip`;
      log(`incre ${archive}`);
      // Without a published digest, the archive cannot be checked, so it is refused.
      const published = increUpdateMd5[archive]?.toLowerCase();
      const task = new ManifestStepTask(shell, (path) => published === digest(path));
      task.setLocal(local, folder);
      const remote = {
        packageUrl,
        version: versoin.getAppABVerStr(versoin.localAppVersion(), version),
        assets: { [archive]: { md5: published ?? '', compressed: true } },
      };
      const isReady = published !== undefined && task.setRemote(JSON.stringify(remote), folder);
      if (!isReady) logError('[udpateab] incre set remote fail');
      const isDone = isReady && (await run(task, (done, total) => progress(done, total, step, steps)));
      if (!isDone) {
        if (isReady) logError(`[updateab] update ${archive} fail`);
        logError('[updateab] update ab fail');
        return DownloadABCode.fail;
      }
      log(`update ${archive} finish`);
      if (wantsRestart(shell, `${folder}config.txt`)) result = DownloadABCode.restart;
    }
    return result;
  }
}

function run(task: ManifestStepTask, progress: (done: number, total: number) => void): Promise<boolean> {
  return new Promise((resolve) => {
    task.setCb({ done: () => resolve(true), failed: () => resolve(false), progress }).startUpdate();
  });
}

/** An archive may contain a note that a restart is needed. It is removed after reading. */
function wantsRestart(shell: NativeShell, path: string): boolean {
  if (!shell.hasFile(path)) return false;
  try {
    return Boolean((JSON.parse(shell.readText(path)) as { needRestart?: boolean }).needRestart);
  } catch {
    return false;
  } finally {
    shell.removeFile(path);
  }
}
