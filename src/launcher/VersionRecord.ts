import { LogLevel } from '../base/LOG';
import { page } from './page';
import { Switch } from './Switch';

/** The folder for updates, below the shell's writable path */
export const UPDATE_FOLDER = 'qe/';
/** The file in which a bundle update stores the new versions */
const MANIFEST = `${UPDATE_FOLDER}project.manifest`;

/** The app's and the bundles' versions, here and on the server. */
export class VersionRecord {
  private localApp = 1.1;
  private show = 'v1.1.19.41438';
  private localBundle = 19;
  private serverApp = 0;
  private serverBundle = 0;

  init(serverApp: number, serverBundle: number): void {
    this.serverApp = serverApp;
    this.serverBundle = serverBundle;
  }

  /** Sets the versions on this device; those that are not given stay as they are. */
  initLocalVer(app?: number | string | null, bundle?: number | string | null): void {
    if (app !== undefined && app !== null) this.localApp = Number(app);
    if (bundle !== undefined && bundle !== null) this.localBundle = Number(bundle);
    this.show = page.showAPPVer ?? this.show;
  }

  /** Reads the versions that the last bundle update has stored; returns false if there are none. */
  reloadNativeLocalVer(): boolean {
    const shell = page.nativeShell;
    const path = shell ? shell.writablePath + MANIFEST : '';
    const text = shell?.hasFile(path) ? shell.readText(path) : '';
    if (!text) return false;
    try {
      return this.takeManifest((JSON.parse(text) as { version?: string } | null)?.version);
    } catch (error) {
      return fail(`json wirteStr:${String(error)}`);
    }
  }

  getClientVersion(): string {
    return this.show;
  }

  localAppVersion(): number {
    return this.localApp;
  }

  localABVersion(): number {
    return this.localBundle;
  }

  serverAppVersion(): number {
    return this.serverApp;
  }

  serverABVersion(): number {
    return this.serverBundle;
  }

  /** With at least one decimal: 2 gives "2.0". */
  getAppVerStr(app: number | string): string {
    const text = String(app);
    if (text === '') return '0.0';
    return text.length === 1 ? `${text}.0` : text;
  }

  getAppABVerStr(app: number | string, bundle: number): string {
    return `${this.getAppVerStr(app)}.${bundle}`;
  }

  serverAppVerStr(): string {
    return this.getAppVerStr(this.serverApp);
  }

  getServerAppABVerStr(): string {
    return this.getAppABVerStr(this.serverApp, this.serverBundle);
  }

  getLocalAppABVerStr(): string {
    return this.getAppABVerStr(this.localApp, this.localBundle);
  }

  isNeedUpdateAPP(): boolean {
    return this.serverApp > this.localApp;
  }

  isNeedUpdateAB(): boolean {
    return this.serverApp === this.localApp && this.serverBundle > this.localBundle;
  }

  isNeedUseServerCDN(): boolean {
    return this.serverBundle >= this.localBundle;
  }

  log(): void {
    if (!Switch.logs(LogLevel.Log)) return;
    const { localApp, localBundle, serverApp, serverBundle } = this;
    console.log(`LappV: ${localApp}| abV: ${localBundle}| sappV: ${serverApp}| sabV: ${serverBundle}`);
  }

  /** Reads a version of the form major.minor.bundle. */
  private takeManifest(version: string | undefined): boolean {
    if (!version) return fail('the writeVer is null');
    const [major, minor, bundle] = String(version)
      .split('.')
      .map((part) => parseInt(part, 10));
    // A part that is missing or not a number must not become a version: no update would ever be newer.
    if (![major, minor, bundle].every(Number.isInteger)) return fail('the writeVer is wrong');
    page.ABVer = bundle;
    page.APPVer = Number(`${major}.${minor}`);
    this.initLocalVer(page.APPVer, page.ABVer);
    return true;
  }
}

function fail(text: string): false {
  if (Switch.logs(LogLevel.Error)) console.error(text);
  return false;
}
