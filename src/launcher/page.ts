/** What the page says in `CFGConfig` about the services of this client. */
export interface PageConfig {
  configHost?: string;
  backconfigHost?: string;
  creativeId?: string;
  serviceHost?: string;
  serviceAddress?: string;
  filterHost?: string;
  defaultDLG?: boolean;
  agent?: number;
}

/** Where the player came from, as the page that started the client tells it. */
export type LaunchData = Readonly<Record<string, unknown>>;

/** The globals between the client and the page around it. Each may be missing. */
export interface PageGlobals {
  CFGConfig?: PageConfig;
  launchData?: LaunchData;
  G_DEBUG?: unknown;
  G_GM?: unknown;
  G_GUI?: unknown;
  G_LOG?: unknown;
  G_WS?: unknown;
  /** Set where errors are to be reported. */
  G_IP?: unknown;
  USEBIN?: unknown;
  UCGame?: unknown;
  OSPlatform?: string;
  showAPPVer?: string;
  APPVer?: number | string;
  ABVer?: number | string;
  qdsign?: string;
  /** Versions of asset bundles by name, for the bundle loader. */
  bundleConfigVers?: Record<string, string>;
}

export const page = globalThis as PageGlobals;
