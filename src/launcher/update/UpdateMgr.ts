import { clock, storage } from '../../engine';
import { bundles } from '../../engine/bundles';
import { Agent } from '../agent/Agent';
import { GameCFG } from '../GameCFG';
import { MainMgr } from '../login/MainMgr';
import { Mid } from '../login/Mid';
import { PromiseTimeout } from '../login/PromiseTimeout';
import type { NativeShell } from '../native/NativeShell';
import { page } from '../page';
import { Switch, sysPlatform } from '../Switch';
import { TaEvent } from '../TaEvent';
import { TriggerLogic } from '../TgPoint';
import { MainTextDic } from '../tips/MainTextDic';
import { UPDATE_FOLDER } from '../VersionRecord';
import { formats } from './formats';
import { DownloadABCode, NativeDownloadAB } from './NativeDownloadAB';
import { DownloadAPPCode, NativeDownloadApp } from './NativeDownloadApp';
import { UpdateEvent } from './UpdateEvent';

const CONFIG_LIMIT = 3000;
const CONFIG_PAUSE = 500;
const RESTART_DELAY = 1000;
const TEMPORARY = 'qe_temp/';
const PACKAGE = 'app.apk';
/** Digest and version of the package that was downloaded. */
const PACKAGE_MD5 = '__apkmd5__';
const PACKAGE_VERSION = '__apkver__';
/** The version for which the scripts were restarted */
const RESTARTED_FOR = '__abrestart__';

/** Never resolves; used where the player has to act on the device first, for example to install an app. */
const never = (): Promise<never> => new Promise(() => {});

/** Makes sure that the client has the version that the server requires, before anybody logs in. */
export class UpdateMgr {
  static create(): UpdateMgr {
    return new UpdateMgr();
  }

  private readonly event = new UpdateEvent();

  /** Repeats the request until the configuration has arrived. */
  async requestGameConfig(): Promise<void> {
    for (;;) {
      TriggerLogic(TaEvent.request_gamecfg);
      await PromiseTimeout(GameCFG.requestConfig(), CONFIG_LIMIT);
      if (GameCFG.gameConfig !== null) break;
      MainMgr.getInstance().emit(Mid.Load_Msg, MainTextDic.s30);
      TriggerLogic(TaEvent.request_gamecfg_fail);
      await clock.sleep(CONFIG_PAUSE);
    }
    TriggerLogic(TaEvent.request_gamecfg_success);
  }

  /** Resolves when the start may go on, but never while an app is being installed or the scripts restart. */
  async checkUpdate(): Promise<void> {
    for (;;) {
      GameCFG.initVer();
      GameCFG.setABVersion();
      GameCFG.versoin.log();
      if (Switch.ignoreCheckUpdate) return;
      if (Switch.isMINIGame()) {
        const server = GameCFG.gameConfig?.gameConfig?.extendPackageUrl;
        if (server && GameCFG.isNeedUseServerCDN()) await bundles.setServer(server);
        return;
      }
      if (!page.nativeShell) return;
      const fault = await updateNative(page.nativeShell);
      if (fault === null) return;
      await this.event.showErrDialog(fault);
    }
  }

  setHealth(): void {
    void this.event.setHealth();
  }
}

/** Resolves to null if the start may go on, or else to a message for the player before the next attempt. */
async function updateNative(shell: NativeShell): Promise<string | null> {
  if (GameCFG.isNeedUpdateAPP()) {
    const system = Switch.getPlatform();
    if (system === sysPlatform.Android) return updateApp(shell, await digests(shell));
    return system === sysPlatform.Ios ? never() : null;
  }
  return GameCFG.isNeedUpdateAB() ? updateBundles(shell, await digests(shell)) : null;
}

/** Returns the MD5 of a file's content, as hexadecimal text. */
type Digest = (path: string) => string;

/** Digests are calculated from the bytes, because reading a file as text may hide that it is damaged. */
async function digests(shell: NativeShell): Promise<Digest> {
  const { md5 } = await import('js-md5');
  return (path) => md5(shell.readBytes(path));
}

async function updateApp(shell: NativeShell, digest: Digest): Promise<string> {
  const { fullPackageUrl = '', fullPackageMd5 } = GameCFG.gameConfig?.gameConfig ?? {};
  const isPublished = (found: string) => !fullPackageMd5 || fullPackageMd5.toLowerCase() === found;
  const file = shell.writablePath + UPDATE_FOLDER + PACKAGE;
  const version = GameCFG.versoin.serverAppVerStr();
  if (shell.hasFile(file)) {
    const found = digest(file);
    const isWhole = storage.get(PACKAGE_MD5) === found && isPublished(found);
    if (isWhole && storage.get(PACKAGE_VERSION) === version) return install(file);
    shell.removeFile(file);
  }
  const channel = page.qdsign ? `${page.qdsign}_` : '';
  const address = formats(fullPackageUrl, channel, GameCFG.creativeId);
  const code = await NativeDownloadApp.create(shell, address, file, (_chunk, received, expected) =>
    MainMgr.getInstance().emit(Mid.UpdateDownload, MainTextDic.s45, '', received, expected),
  );
  const found = code === DownloadAPPCode.success ? digest(file) : '';
  if (found === '' || !isPublished(found)) return fail(shell, MainTextDic.s50);
  storage.set(PACKAGE_MD5, found);
  storage.set(PACKAGE_VERSION, version);
  return install(file);
}

function install(file: string): Promise<never> {
  Agent.install(file);
  return never();
}

async function updateBundles(shell: NativeShell, digest: Digest): Promise<string | null> {
  const { versoin } = GameCFG;
  const wanted = versoin.getServerAppABVerStr();
  // The shell did not tell the restarted scripts their new version, so another update would end in the same way.
  if (storage.get(RESTARTED_FOR) === wanted) {
    storage.remove(RESTARTED_FOR);
    return MainTextDic.s49;
  }
  const folder = shell.writablePath + UPDATE_FOLDER;
  const code = await NativeDownloadAB.create(shell, digest, folder, (done, total, step, steps) => {
    const text = done === total ? MainTextDic.s58 : MainTextDic.s45;
    MainMgr.getInstance().emit(Mid.UpdateDownload, text, '', done, total, step, steps);
  });
  if (code === DownloadABCode.fail) return fail(shell, MainTextDic.s49);
  if (code === DownloadABCode.restart) {
    storage.set(RESTARTED_FOR, wanted);
    await clock.sleep(RESTART_DELAY);
    shell.restart();
    return never();
  }
  shell.searchPaths = [folder, ...shell.searchPaths];
  return versoin.reloadNativeLocalVer() ? null : MainTextDic.s49;
}

function fail(shell: NativeShell, text: string): string {
  shell.removeFolder(shell.writablePath + TEMPORARY);
  return text;
}
