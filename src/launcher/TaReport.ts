import { AnalyticsClient, type Properties } from './AnalyticsClient';
import { GameCFG } from './GameCFG';
import { type LaunchData, page } from './page';
import { parts } from './parts';
import { quietly } from './quietly';
import { Switch } from './Switch';
import { TaEvent } from './TaEvent';

const APP_ID = 'e05f1d93c8a7b261f4e09d3a7c58b1e6';

/** What to report about the page that led the player here, by the field that shows which kind of page it was */
const ORIGIN_FIELDS = {
  ad_id: ['ad_id', 'creative_id', 'advertiser_id', 'channel'],
  aid: ['aid', 'traceid', 'channel', 'account_no', 'ad_level_no', 'creative_name'],
} as const;

/** Reports to the analytics. Errors never reach the caller. */
export class TaReport {
  private static client: AnalyticsClient | null = null;

  /** Called automatically by the first report */
  static init(): AnalyticsClient {
    const client = new AnalyticsClient(APP_ID, page.CFGConfig?.analytics);
    TaReport.client = client;
    client.setSuperProperties(idsOf(client));
    client.start();
    client.userSetOnce({ ...commonProperties(), ...originOf(page.launchData ?? {}) });
    return client;
  }

  static getDisinctID(): string {
    return TaReport.connected.getDistinctId();
  }

  static getDeviceId(): string {
    return TaReport.connected.getDeviceId();
  }

  /** Called when an account has logged in; it has no player yet. */
  static loginAccount(openId: string): void {
    TaReport.describeAccount({ open_id_new: openId });
  }

  static Login(playerId: number, openId: string): void {
    TaReport.connected.login(String(playerId));
    TaReport.describeAccount({ open_id_new: openId, account_id: playerId });
  }

  static upload(event: TaEvent, properties: Properties = {}): void {
    quietly(() => {
      const cli_version = page.showAPPVer ?? GameCFG.versoin.getClientVersion();
      TaReport.connected.track(TaEvent[event], { ...properties, codeId: parts.App.CODE, cli_version });
    });
  }

  static upError(record: Properties): void {
    quietly(() => TaReport.connected.track(TaEvent[TaEvent.cl_err], record));
  }

  private static describeAccount(account: Properties): void {
    const client = TaReport.connected;
    client.setSuperProperties({ ...commonProperties(), ...idsOf(client), ...account });
  }

  private static get connected(): AnalyticsClient {
    return TaReport.client ?? TaReport.init();
  }
}

function idsOf(client: AnalyticsClient): Properties {
  return { distinctId: client.getDistinctId(), deviceId: client.getDeviceId() };
}

function commonProperties(): Properties {
  return {
    cp_channel: page.CFGConfig?.creativeId ?? GameCFG.creativeId,
    rlease: Boolean(page.G_IP),
    platform: Switch.getPlatform(),
    qd_channel: page.qdsign ?? '',
  };
}

/** The advertisement or page through which the player came. Also sets the channel for the login. */
function originOf(data: LaunchData): Properties {
  const kind = data.ad_id ? 'ad_id' : data.aid ? 'aid' : null;
  const fields = kind ? ORIGIN_FIELDS[kind] : data.channel ? ['channel'] : [];
  if (kind) GameCFG.channel = String(data.channel ?? '');
  const origin = Object.fromEntries(fields.map((field) => [field, data[field]]));
  return data.scene ? { ...origin, scene: data.scene } : origin;
}
