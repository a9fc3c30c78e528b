/** The events of a file download */
export interface DownloadEvents {
  done(): void;
  failed(error: string): void;
  progress(chunk: number, received: number, expected: number): void;
}

export enum UpdaterEvent {
  NoLocalManifest,
  ManifestDownloadError,
  ManifestParseError,
  Progress,
  AssetUpdated,
  UpToDate,
  Finished,
  Failed,
  Other,
}

export interface UpdaterReport {
  readonly code: UpdaterEvent;
  readonly message: string;
  /** 0 to 1. */
  readonly percent: number;
  readonly downloadedBytes: number;
  readonly totalBytes: number;
}

/** Updates a folder from one manifest to another: downloads, checks and unpacks the files that differ. */
export interface AssetUpdater {
  /** Both methods take a manifest as JSON text, and return whether it could be read. */
  loadLocalManifest(text: string, folder: string): boolean;
  loadRemoteManifest(text: string, folder: string): boolean;
  /** `verify` is called before a file is unpacked or used; if it returns false, the file counts as failed. */
  setVerify(verify: (path: string, md5: string) => boolean): void;
  setListener(listener: ((report: UpdaterReport) => void) | null): void;
  update(): void;
  downloadFailedAssets(): void;
}

/** What a native app around the page offers. Paths of folders end with a slash. */
export interface NativeShell {
  readonly writablePath: string;
  /** The folders in which scripts and assets are searched, in this order. They remain when the scripts restart. */
  searchPaths: readonly string[];
  /** The full path of a file on the search paths; null when there is none. */
  find(path: string): string | null;
  hasFile(path: string): boolean;
  readText(path: string): string;
  readBytes(path: string): Uint8Array;
  removeFile(path: string): void;
  removeFolder(path: string): void;
  download(address: string, path: string, events: DownloadEvents): void;
  createUpdater(): AssetUpdater;
  /** Restarts all scripts. */
  restart(): void;
  /** Ends the app. */
  quit(): void;
  onScriptError(listener: (message: string, stack: string) => void): void;
}
