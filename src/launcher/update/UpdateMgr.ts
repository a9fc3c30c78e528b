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
import { formats } from './formats';
import { DownloadABCode, NativeDownloadAB } from './NativeDownloadAB';
import { DownloadAPPCode, NativeDownloadApp } from './NativeDownloadApp';
import { UpdateEvent } from './UpdateEvent';

const CONFIG_LIMIT = 3000;
const CONFIG_PAUSE = 500;
const RESTART_DELAY = 1000;
const FOLDER = 'qe/';
const TEMPORARY = 'qe_temp/';
const PACKAGE = 'app.apk';
/** Digest and version of the package that was downloaded. */
const PACKAGE_MD5 = '__apkmd5__';
const PACKAGE_VERSION = '__apkver__';
/** The version for which the scripts were started anew. */
const RESTARTED_FOR = '__abrestart__';

enum Next {
  GoOn,
  Retry,
}

/** For whoever has to wait for the player's device rather than for us. */
const never = (): Promise<never> => new Promise(() => {});

/** Makes sure that the client fits what the server offers, before anybody logs in. */
export class UpdateMgr {
  static create(): UpdateMgr {
    return new UpdateMgr();
  }

  readonly #event = new UpdateEvent();

  /** Asks until the configuration is there. */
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

  /** Ends when the start may go on: not while an app is installed or the scripts start anew. */
  async checkUpdate(): Promise<void> {
    do {
      GameCFG.initVer();
      GameCFG.setABVersion();
      GameCFG.versoin.log();
      if (Switch.ignoreCheckUpdate) return;
      if (Switch.isMINIGame()) {
        const server = GameCFG.gameConfig?.gameConfig?.extendPackageUrl;
        if (server && GameCFG.isNeedUseServerCDN()) bundles.setServer(server);
        return;
      }
      if (!page.nativeShell) return;
    } while ((await updateNative(page.nativeShell)) === Next.Retry);
  }

  setHealth(): void {
    this.#event.setHealth();
  }
}

async function updateNative(shell: NativeShell): Promise<Next> {
  // Of the bytes: the same file read as text may lose what makes it a damaged one.
  const { md5 } = await import('js-md5');
  const digest = (path: string) => md5(shell.readBytes(path));
  if (GameCFG.isNeedUpdateAPP()) {
    const system = Switch.getPlatform();
    if (system === sysPlatform.Android) return updateApp(shell, digest);
    return system === sysPlatform.Ios ? never() : Next.GoOn;
  }
  return GameCFG.isNeedUpdateAB() ? updateBundles(shell, digest) : Next.GoOn;
}

async function updateApp(shell: NativeShell, digest: (path: string) => string): Promise<Next> {
  const { fullPackageUrl = '', fullPackageMd5 } = GameCFG.gameConfig?.gameConfig ?? {};
  const file = shell.writablePath + FOLDER + PACKAGE;
  const version = GameCFG.versoin.serverAppVerStr();
  if (shell.hasFile(file)) {
    const isWanted = storage.get(PACKAGE_VERSION) === version && storage.get(PACKAGE_MD5) === digest(file);
    if (isWanted) return install(file);
    shell.removeFile(file);
  }
  const channel = page.qdsign ? `${page.qdsign}_` : '';
  const address = formats(fullPackageUrl, channel, GameCFG.creativeId);
  const code = await NativeDownloadApp.create(shell, address, file, (_chunk, received, expected) =>
    MainMgr.getInstance().emit(Mid.UpdateDownload, MainTextDic.s45, '', received, expected),
  );
  const found = code === DownloadAPPCode.success ? digest(file) : '';
  const isSound = found !== '' && (!fullPackageMd5 || fullPackageMd5.toLowerCase() === found);
  if (!isSound) return fail(shell, MainTextDic.s50);
  storage.set(PACKAGE_MD5, found);
  storage.set(PACKAGE_VERSION, version);
  return install(file);
}

function install(file: string): Promise<never> {
  Agent.install(file);
  return never();
}

async function updateBundles(shell: NativeShell, digest: (path: string) => string): Promise<Next> {
  const { versoin } = GameCFG;
  const wanted = versoin.getServerAppABVerStr();
  // The shell did not tell the new scripts their version: another round would end in the same way.
  if (storage.get(RESTARTED_FOR) === wanted) {
    storage.remove(RESTARTED_FOR);
    return ask(MainTextDic.s49);
  }
  const folder = shell.writablePath + FOLDER;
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
  return versoin.reloadNativeLocalVer() ? Next.GoOn : ask(MainTextDic.s49);
}

function fail(shell: NativeShell, text: string): Promise<Next> {
  shell.removeFolder(shell.writablePath + TEMPORARY);
  return ask(text);
}

/** Tries again when the player has read it. */
function ask(text: string): Promise<Next> {
  return new Promise((resolve) =>
    MainMgr.getInstance().emit(Mid.ShowErrDialog, text, () => resolve(Next.Retry)),
  );
}
