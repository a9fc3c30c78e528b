import type { SceneNode } from '../../engine';
import { LOG } from '../../base/LOG';
import { ConfigEnum } from '../../base/ConfigEnum';
import { Ref } from '../../base/Ref';
import type { ChargeRow, SystemOpenRow } from '../../base/tables';
import { PiecemealCfgMgr } from '../../config/PiecemealCfgMgr';
import { RefDataMgr } from '../../config/RefDataMgr';
import { GameModel } from '../../models/GameModel';
import { formats } from '../common/format';
import { Strings } from '../common/Strings';
import { TextLanguage } from '../common/TextLanguage';
import { getBindSysTree } from '../ecs/Bind';
import { BindIder } from '../ecs/BindIder';
import { regClassNameSign } from '../ecs/classSigns';
import type { Entity } from '../ecs/Entity';
import type { Message } from '../ecs/Message';
import { Singleton } from '../ecs/Singleton';
import { System } from '../ecs/System';
import type { LoadInfo } from '../loader/LoadMgr';
import { Global } from './Global';

/*
 * What the hub and the start of the game need of features that are still to come, each with the little that is asked
 * of it. A feature deletes its class here and is imported in its place.
 */

const missing = (what: string): void => LOG.W(`${what} is not part of the game yet`);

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
    /** Counts what is new under a key of `Red`; nothing shows it so far. */
    updateNodeCount(_key: number, _field: string, _count: number | boolean): void {},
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

  async checkAllOpen(): Promise<void> {}

  /** Looks again at every dot. */
  checkAllRed(): void {}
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

/** Opens a fight of the campaign on the board of these seeds. Nothing when it cannot be opened. */
export async function openPassFight(
  _passId: number,
  _seeds: readonly number[],
  _loadingType?: number,
): Promise<Entity | null> {
  missing('the battle screen');
  Global.showTip('战斗即将开放，敬请期待！');
  return null;
}

/** What `openPassFight` will need. */
export const passFightResources = (_passId: number, _seeds: readonly number[]): LoadInfo[] => [];

/** Each takes addresses of battle reports. */
export const reports = {
  PlayDuelUrl: (_address: string): void => missing('the battle screen'),
  PlayDuelResult: (_address: string): void => missing('the battle screen'),
  playDuelUrls: (_addresses: readonly string[], _isReplay: boolean, _customData?: unknown): void =>
    missing('the battle screen'),
};

// ---------------------------------------------------------------- Tutorial

/** Leads a new player through the first screens. */
export class GuideMgr extends Singleton<GuideMgr>() {
  start(): void {}
}

/** Watches, while the tutorial runs, what it points at. */
@regClassNameSign('GuideListenerSystem')
export class GuideListenerSystem extends System {
  filter(): boolean {
    return false;
  }
}

export class GuideBtnLog {
  /** Hears of each tap on a button. */
  static log(_node: SceneNode): void {}
}
