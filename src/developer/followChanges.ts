import { enterGame, openScreens } from './enterGame';
import type { getBindSysId } from '../framework/ecs/Bind';
import type { Entity } from '../framework/ecs/Entity';
import type { GameMgr } from '../framework/hub/GameMgr';
import { page } from '../launcher/page';

/** A screen that was open: its system id, and its parameter when it can be written down. */
type Place = readonly [sysId: number, param?: unknown];

const STOOD = 'followChanges.stood';

/**
 * For those who build the game: from now on the page loads anew after each change. The player logs in again and gets
 * back to the screens that were open.
 */
export async function followChanges(): Promise<void> {
  let shown: string | null = null;
  new EventSource('changes').onmessage = async ({ data }: MessageEvent<string>) => {
    shown ??= data;
    if (shown === data) return;
    // The file that it needs may have gone with an older build.
    await keepPlaces().catch(() => {});
    location.reload();
  };
  const stood = sessionStorage.getItem(STOOD);
  sessionStorage.removeItem(STOOD);
  if (stood === null) return;
  await enterGame();
  const hub = page.GameMgr as GameMgr;
  for (const [sysId, param] of JSON.parse(stood) as Place[]) await hub.sendMsgToCreater(sysId, param);
}

async function keepPlaces(): Promise<void> {
  const screens = openScreens();
  // An address may name the screen itself.
  if (screens.length === 0 || /[?&](play|screen)=/.test(location.search)) return;
  // Not before: the game's own code may be what is broken.
  const { getBindSysId } = await import('../framework/ecs/Bind');
  const places = screens.flatMap((screen) => placeOf(screen, getBindSysId));
  sessionStorage.setItem(STOOD, JSON.stringify(places));
}

/** The innermost tab stands for its screen: it opens by way of it. */
function placeOf(screen: Entity, sysIdOf: typeof getBindSysId): Place[] {
  const open = screen.children?.filter(({ active }) => active) ?? [];
  const inner = open.flatMap((child) => placeOf(child, sysIdOf));
  const sysId = sysIdOf(screen.constructor);
  if (inner.length > 0 || sysId === undefined) return inner.slice(-1);
  const { param } = screen;
  return [isPlain(param) ? [sysId, param] : [sysId]];
}

const isPlain = (value: unknown): boolean => {
  if (typeof value !== 'object' || value === null) return typeof value !== 'function';
  const { constructor } = value;
  return (constructor === Object || constructor === Array) && Object.values(value).every(isPlain);
};
