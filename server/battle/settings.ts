import { PSC } from '../../src/base/PSC';
import { BattleStyle } from '../../src/battle/engine/defs/DuelEnums';
import type { RespSent } from '../../src/net/schema/fields';
import { on } from '../handlers';
import { type Player, playerPart } from '../Player';
import { originOf } from '../web/documents';

const RATES = ['pveRate', 'lastPveRate', 'pvpRate', 'lastPvpRate'] as const;

declare module '../Player' {
  interface PlayerData {
    battleSettings: Record<(typeof RATES)[number], number> & {
      /** 1 while short battles are skipped. */
      quickPve: number;
      /** The board's auto-play by kind of battle. */
      autoComp: Record<string, number>;
    };
  }
}

playerPart('battleSettings', () => ({
  pveRate: 0,
  lastPveRate: 0,
  pvpRate: 0,
  lastPvpRate: 0,
  quickPve: 0,
  autoComp: {},
}));

/** Where clients in tests find the server. */
const HOME = { host: 'localhost', port: 8080 };

/** All settings: a field that is left out would read as 0. */
export function battleSettings({ data, line }: Player): RespSent<'PlayerDuel'> {
  const { autoComp, ...settings } = data.battleSettings;
  return {
    ...settings,
    autoCompKeys: Object.keys(autoComp).map(Number),
    autoCompValues: Object.values(autoComp),
    duelHost: originOf(line?.address ?? HOME),
  };
}

on(PSC.PlayerDuel, (player, request) => {
  const settings = player.data.battleSettings;
  // Values in requests are one higher: 0 means that a field was left out.
  for (const rate of RATES) if (request[rate] > 0) settings[rate] = request[rate] - 1;
  if (request.quickPve > 0) settings.quickPve = request.quickPve - 1;
  for (const [style, state] of Object.entries(request.autoComp ?? {}))
    if (Number(style) in BattleStyle) settings.autoComp[style] = state;
  return battleSettings(player);
});
