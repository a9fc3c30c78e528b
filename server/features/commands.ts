import { PSC } from '../../src/net/defs/PSC';
import { on } from '../handlers';
import type { Player } from '../Player';

/** Ends of a session that a developer may ask for. */
const ENDS = {
  other: PSC.OtherLoad,
  kick: PSC.KickPlayer,
  halt: PSC.PlayerHalt,
  reload: PSC.PlayerReload,
} as const;

/** What can be set, as in "level 30": the client sees it after the next login. */
const SETTERS: Record<string, (player: Player, value: number) => void> = {
  level: ({ data }, value) => void (data.role.level = value),
  power: ({ data }, value) => void (data.role.power = value),
  /** The last pass that was won. */
  pass: ({ data }, value) => void (data.role.mlineId = value),
};

/** Everybody here plays to test. */
on(PSC.Cmdline, (player, { text }) => {
  const [name = '', value = ''] = text.trim().split(/\s+/);
  if (Object.hasOwn(ENDS, name)) {
    player.push(ENDS[name as keyof typeof ENDS]);
    player.line?.close();
    return;
  }
  player.push(PSC.Inform, { msg: answer(player, name, value) });
});

function answer(player: Player, name: string, value: string): string {
  // Clients ask by themselves, and only log the answer.
  if (name === 'ver') return 'rev local';
  if (!Object.hasOwn(SETTERS, name))
    return `没有指令 ${name}：${[...Object.keys(SETTERS), ...Object.keys(ENDS)].join(' ')}`;
  if (!/^\d{1,9}$/.test(value)) return `${name} 需要一个数字`;
  SETTERS[name]!(player, Number(value));
  return `${name} = ${value}，重新登录后生效`;
}
