/** A file on its way to the disk. */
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

/** Brings a folder from one manifest to another: downloads, checks and unpacks what differs. */
export interface AssetUpdater {
  /** Both take a manifest as JSON text, and say whether it could be read. */
  loadLocalManifest(text: string, folder: string): boolean;
  loadRemoteManifest(text: string, folder: string): boolean;
  /** Asked before a file is unpacked or used; false makes it a failed one. */
  setVerify(verify: (path: string, md5: string) => boolean): void;
  setListener(listener: ((report: UpdaterReport) => void) | null): void;
  update(): void;
  downloadFailedAssets(): void;
}

/** What a native app around the page offers. Paths of folders end with a slash. */
export interface NativeShell {
  readonly writablePath: string;
  /** Where scripts and assets are looked for, first to last. It outlives a restart of the scripts. */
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
  /** Starts all scripts anew. */
  restart(): void;
  /** Ends the app. */
  quit(): void;
  onScriptError(listener: (message: string, stack: string) => void): void;
}
