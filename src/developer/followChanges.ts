import { enterGame, openScreens } from './enterGame';
import type { getBindSysId } from '../framework/ecs/Bind';
import type { Entity } from '../framework/ecs/Entity';
import type { GameMgr } from '../framework/hub/GameMgr';
import { page } from '../launcher/page';

/** A screen that was open: its system id, and its parameter when it can be written down. */
type Place = readonly [sysId: number, param?: unknown];

const STOOD = 'followChanges.stood';

/**
 * For developers: from now on, the page reloads after each change of the sources. The player is then logged in again
 * and returns to the screens that were open.
 */
export async function followChanges(): Promise<void> {
  let shown: string | null = null;
  new EventSource('changes').onmessage = async ({ data }: MessageEvent<string>) => {
    shown ??= data;
    if (shown === data) return;
    // `keepPlaces` loads code that may have gone with the old build.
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
  // The address may already name a screen to open.
  if (screens.length === 0 || /[?&](play|screen)=/.test(location.search)) return;
  // Imported only here, because the game's own code may be what is broken.
  const { getBindSysId } = await import('../framework/ecs/Bind');
  const places = screens.flatMap((screen) => placeOf(screen, getBindSysId));
  sessionStorage.setItem(STOOD, JSON.stringify(places));
}

/**
 * The place of a screen. If it has tabs, this is its innermost open tab, because opening the tab opens the screen, too.
 */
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
