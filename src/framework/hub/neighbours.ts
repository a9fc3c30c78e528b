import { AudioClip, type AudioSource, type SceneNode } from '../../engine';
import { LOG } from '../../launcher/LOG';
import { ASSET } from '../../net/defs/ASSET';
import { ConfigEnum } from '../../net/defs/ConfigEnum';
import { Ref } from '../../net/defs/Ref';
import type { Asset, ChargeRow, SystemOpenRow } from '../../net/defs/tables';
import type { Rec } from '../../net/schema/fields';
import { PiecemealCfgMgr } from '../../net/config/PiecemealCfgMgr';
import { RefDataMgr } from '../../net/config/RefDataMgr';
import { GameModel } from '../../net/models/GameModel';
import { formats } from '../common/format';
import { Strings } from '../common/Strings';
import { TextLanguage } from '../common/TextLanguage';
import { getUINode } from '../common/uiNodes';
import { getBindSysTree } from '../ecs/Bind';
import { BindIder } from '../ecs/BindIder';
import { regClassNameSign } from '../ecs/classSigns';
import { Entity } from '../ecs/Entity';
import type { Message } from '../ecs/Message';
import { Singleton } from '../ecs/Singleton';
import { managers } from '../managers';
import { Global } from './Global';

/*
 * What the hub and the start of the game need of features that are still to come, each with the little that is asked
 * of it. A feature deletes its class here and is imported in its place.
 */

const missing = (what: string): void => LOG.W(`${what} is not part of the game yet`);

// ---------------------------------------------------------------- Items

/** An item or a reward, ready to be shown. */
export interface AssetInfo {
  proId: number;
  subId: number;
  num: number;
  param?: number;
}

/** Of assets as tables hold them: [kind, amount] or [kind, id, amount, parameter]. */
export const genAssetInfoAry = (assets?: readonly Asset[] | null): AssetInfo[] =>
  (assets ?? []).map((asset) => {
    const [proId, subId, num, param] = asset.length === 2 ? [asset[0], 0, asset[1]] : asset;
    return { proId: proId!, subId: subId!, num: num!, param };
  });

/** Of items as the server sends them. Weapons differ from each other: each gets a record of its own. */
export const genAssetInfoAryByAssetItem = (items?: readonly Rec<'AssetItem'>[] | null): AssetInfo[] =>
  (items ?? []).flatMap(({ proId, subId, num, param }) =>
    proId === ASSET.weapon
      ? Array.from({ length: num }, () => ({ proId, subId, num: 1, param }))
      : [{ proId, subId, num, param }],
  );

// ---------------------------------------------------------------- Common screens

export enum RewardViewCloseType {
  autoClose = 0,
  clickClose = 1,
}

export enum RewardViewType {
  Normal = 0,
}

// ---------------------------------------------------------------- Navigation

/** Whether the player has got as far as a system asks. */
export class SystemOpen {
  static checkSysOpen(sysId: number, showTip = false, _baseOnly = false): boolean {
    // Screens and tabs have negative ids; they are always open.
    const row = sysId < 0 ? undefined : PiecemealCfgMgr.inst.getSysRawData(sysId);
    const lack = row && whatLacks(row);
    if (lack && showTip) Global.showTip(lack);
    return !lack;
  }
}

function whatLacks({ system_name, Role_level, pass }: SystemOpenRow): string | undefined {
  const { MRole, MMLine } = GameModel.inst;
  const say = (id: number, what: unknown): string =>
    formats(TextLanguage.getText(id), what, TextLanguage.getText(system_name));
  if (Role_level > MRole.level) return say(Strings.s30202, Role_level);
  return pass > MMLine.getLowPassedId() ? say(Strings.s30203, MMLine.getPassIdTitle(pass)) : undefined;
}

export class ActivityOpen {
  /** There are no activities yet. */
  static checkActOpen(_type: number, _aid: number, _showTip = false): boolean {
    return false;
  }
}

/** Which screen is a tab of which. */
export class ViewTreeMgr extends Singleton<ViewTreeMgr>() {
  readonly redTree = {
    /** Switches the dot of one thing; nothing shows it so far. */
    updateFormatNodeCount(
      _key: number,
      _values: (number | string)[],
      _count: 'redOpen',
      _isOn: boolean,
    ): void {},
  };
  #links: { parent: number; child: number }[] = [];

  init(): void {
    this.#links = getBindSysTree().map((link) => {
      const [parent, child] = link.split('.').map(Number);
      return { parent: parent!, child: child! };
    });
  }

  /** From the topmost screen down to the id itself. */
  getSysIdParents(sysId: number): number[] {
    const chain = [sysId];
    for (;;) {
      // One host names itself as its first tab.
      const above = this.#links.find(({ parent, child }) => child === chain[0] && !chain.includes(parent));
      if (above === undefined) return chain;
      chain.unshift(above.parent);
    }
  }

  getChildSysIds(sysId: number): number[] {
    return this.#links.filter(({ parent }) => parent === sysId).map(({ child }) => child);
  }
}

/** The red dots' own models: none so far. */
export class GameRedModel extends Singleton<GameRedModel>() {
  private readonly binder = new BindIder();

  dispatch(msgId: number, message: Message): void {
    this.binder.dispatch(msgId, message);
  }

  reCheckAllOpen(): void {}
}

// ---------------------------------------------------------------- Sound

/** Plays the sounds of taps; music comes later. */
export class AudioMgr {
  /** The server time at which music with pauses was last started, 0 without any. */
  static _isMusicDelay = 0;
  private static sources: readonly AudioSource[] = [];
  private static readonly clips = new Map<string, AudioClip>();

  static init(...sources: readonly [music: AudioSource, sound: AudioSource, environment: AudioSource]): void {
    AudioMgr.sources = sources;
  }

  static update(_dt: number): void {}

  static playMusicByDelay(): void {}

  static playSound(clip: AudioClip, factor = 1, _checksRepeat = true): void {
    AudioMgr.sources[1]?.playOneShot(clip, factor);
  }

  static async playEx(_type: number, path: string): Promise<void> {
    const clip = AudioMgr.clips.get(path) ?? (await managers.LoadMgr.inst.load(path, AudioClip));
    if (!clip) return;
    AudioMgr.clips.set(path, clip);
    AudioMgr.playSound(clip);
  }

  static onDestroy(): void {
    for (const source of AudioMgr.sources) source.stop();
    AudioMgr.sources = [];
    AudioMgr.clips.clear();
  }
}

// ---------------------------------------------------------------- Loading

/** Shows that the client waits for the server; without a look so far. */
@regClassNameSign('NetLoadingEntity')
export class NetLoadingEntity extends Entity {
  override isOcclusion = false;

  override customNode(): SceneNode {
    return getUINode('NetLoadingEntity');
  }

  /** The id stops counting by itself after so many milliseconds. */
  addAwaitPsc(_msgId: number, _ms = 2000): void {}

  delAwaitPsc(_msgId: number): void {}
}

/** The base of loading screens, which never get one themselves. */
export abstract class LoadingEntity extends Entity {}

/** Stands in while a screen loads; without a look so far. */
@regClassNameSign('LoadingEntityBox')
export class LoadingEntityBox extends LoadingEntity {
  override isOcclusion = false;

  override customNode(): SceneNode {
    return getUINode('LoadingEntityBox');
  }

  onLoading(_done: number, _total: number, _path: string, _type: unknown): void {}
}

// ---------------------------------------------------------------- Heroes, purchases and advertisements

/** The places for heroes, as if none had been bought yet. */
export class HeroHelper extends Singleton<HeroHelper>() {
  /** Whether there may be more. */
  checkMaxHeroCeil(): boolean {
    return firstOf(ConfigEnum.InitMaxHeroCount) < firstOf(ConfigEnum.MaxHeroCountCeil);
  }

  /** How many a purchase adds. */
  getMaxHeroNum(): number {
    return firstOf(ConfigEnum.BuyMaxHeroCount);
  }

  getMaxHeroCost(): number {
    return firstOf(ConfigEnum.BuyMaxHeroCountCost);
  }
}

type HeroCounts =
  | ConfigEnum.InitMaxHeroCount
  | ConfigEnum.MaxHeroCountCeil
  | ConfigEnum.BuyMaxHeroCount
  | ConfigEnum.BuyMaxHeroCountCost;
const firstOf = (id: HeroCounts): number => PiecemealCfgMgr.inst.getConfigDataByEnum(id)?.[0] ?? 0;

export class ChargeHelper {
  static getChargeInfoById(chargeId: number): ChargeRow | undefined {
    return RefDataMgr.inst.getRefDic(Ref.Charge, 'chargeId')?.get(chargeId);
  }
}

/** Gives whether the player has earned the reward. */
type ShowAD = (id: number, showTip: boolean, confirmTicket: boolean) => Promise<boolean>;

const noAD: ShowAD = async () => {
  missing('the advertisement');
  return false;
};

export const ADHelper: { readonly open: ShowAD; readonly openByTicket: ShowAD } = {
  open: noAD,
  openByTicket: noAD,
};

// ---------------------------------------------------------------- Battles

/** What the server says of battles, for the battle screen. */
export class DuelHelper extends Singleton<DuelHelper>() {
  /** The player may skip battles of the campaign. */
  pveSkipDuel = true;
  /** Where battle reports are, with a "/" at the end. */
  duelPost = '';
  /** How many reports the series has that is being shown. */
  batUrlNum = 0;
}

/** Each takes addresses of battle reports. */
export const reports = {
  PlayDuelUrl: (_address: string): void => missing('the battle screen'),
  PlayDuelResult: (_address: string): void => missing('the battle screen'),
  playDuelUrls: (_addresses: readonly string[], _isReplay: boolean, _customData?: unknown): void =>
    missing('the battle screen'),
};

// ---------------------------------------------------------------- Tutorial

export class GuideBtnLog {
  /** Hears of each tap on a button. */
  static log(_node: SceneNode): void {}
}
