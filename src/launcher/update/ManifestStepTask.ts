import { LogLevel } from '../../base/LOG';
import { type AssetUpdater, type NativeShell, UpdaterEvent, type UpdaterReport } from '../native/NativeShell';
import { Switch } from '../Switch';

const RETRIES = 2;

interface Callbacks {
  done: () => void;
  failed: () => void;
  progress: (done: number, total: number) => void;
}

function log(text: string): void {
  if (Switch.logs(LogLevel.Log)) console.log(`[assetmgr] ${text}`);
}

/** Updates the bundles from one version to the next. */
export class ManifestStepTask {
  private updater: AssetUpdater | null = null;
  private callbacks: Partial<Callbacks> = {};
  private retries = 0;
  private largest = 0;

  constructor(
    private readonly shell: NativeShell,
    /** Whether a downloaded file is the one that was published */
    private readonly verify: (path: string, md5: string) => boolean,
  ) {}

  setLocal(manifest: string, folder: string): boolean {
    this.updater?.setListener(null);
    this.updater = this.shell.createUpdater();
    this.updater.setVerify(this.verify);
    const isLoaded = this.updater.loadLocalManifest(manifest, folder);
    log(`localsuc ${isLoaded}`);
    return isLoaded;
  }

  setRemote(manifest: string, folder: string): boolean {
    if (this.updater === null) {
      log('set remote fail, asMgr is null');
      return false;
    }
    const isLoaded = this.updater.loadRemoteManifest(manifest, folder);
    log(`set remotesuc ${isLoaded}`);
    return isLoaded;
  }

  setCb(callbacks: Partial<Callbacks>): this {
    Object.assign(this.callbacks, callbacks);
    return this;
  }

  startUpdate(): boolean {
    if (this.updater === null) {
      log('start update fail, asMgr is null');
      return false;
    }
    this.retries = 0;
    this.updater.setListener((report) => this.hear(report));
    this.updater.update();
    return true;
  }

  private hear({ code, message, percent, downloadedBytes, totalBytes }: UpdaterReport): void {
    log(`event code ${code} msg ${message}`);
    switch (code) {
      case UpdaterEvent.NoLocalManifest:
      case UpdaterEvent.ManifestDownloadError:
      case UpdaterEvent.ManifestParseError:
        return this.end('failed');
      case UpdaterEvent.Progress:
        log(`progession ${percent}`);
        this.largest = Math.max(this.largest, totalBytes);
        return this.callbacks.progress?.(downloadedBytes, this.largest);
      case UpdaterEvent.AssetUpdated:
        return log(`updated ${percent}`);
      case UpdaterEvent.UpToDate:
      case UpdaterEvent.Finished:
        return this.end('done');
      case UpdaterEvent.Failed:
        if (this.retries++ < RETRIES) this.updater!.downloadFailedAssets();
        else this.end('failed');
    }
  }

  private end(how: 'done' | 'failed'): void {
    this.updater!.setListener(null);
    const callbacks = this.callbacks;
    this.callbacks = {};
    callbacks[how]?.();
  }
}
