import { clock, scenes } from './engine';
import type { Entity } from './framework/ecs/Entity';
import { getBindSysId } from './framework/ecs/Bind';
import type { GameMgr } from './framework/hub/GameMgr';
import { LoginUI } from './launcher/login/LoginUI';
import { page } from './launcher/page';

/** A screen that was open: its system id, and its parameter when it can be written down. */
type Place = readonly [sysId: number, param?: unknown];

const STOOD = 'followChanges.stood';
/** A login takes at most so long, in milliseconds. */
const PATIENCE = 20_000;

/**
 * For those who build the game: from now on the page loads anew after each change. The player logs in again and gets
 * back to the screens that were open.
 */
export async function followChanges(): Promise<void> {
  let shown: string | null = null;
  new EventSource('changes').onmessage = ({ data }: MessageEvent<string>) => {
    shown ??= data;
    if (shown === data) return;
    if (screens().length > 0) sessionStorage.setItem(STOOD, JSON.stringify(screens().flatMap(placeOf)));
    location.reload();
  };
  const stood = sessionStorage.getItem(STOOD);
  sessionStorage.removeItem(STOOD);
  if (stood !== null) await goBack(JSON.parse(stood) as Place[]);
}

async function goBack(places: readonly Place[]): Promise<void> {
  const isThere = async (find: () => unknown): Promise<boolean> => {
    for (let ms = 0; ms < PATIENCE && !find(); ms += 50) await clock.sleep(50);
    return Boolean(find());
  };
  const login = (): LoginUI | undefined => scenes.running?.findComponents(LoginUI)[0];
  if (!(await isThere(login))) return;
  const { btnStart } = login()!;
  btnStart.node.emit('click', btnStart);
  if (!(await isThere(() => screens().length > 0))) return;
  for (const [sysId, param] of places) await hub()!.sendMsgToCreater(sysId, param);
}

/** There while the game runs. */
const hub = () => page.GameMgr as GameMgr | undefined;

/** From back to front; the first ones come with the game. */
function screens(): Entity[] {
  const layers = hub()?.netLoad?.parent?.parent?.children ?? [];
  return (layers[0]?.children ?? []).filter(({ csSign }) => csSign !== 'LoadEntity');
}

/** The innermost tab stands for its screen: it opens by way of it. */
function placeOf(screen: Entity): Place[] {
  const inner = screen.children?.filter(({ active }) => active).flatMap(placeOf) ?? [];
  const sysId = getBindSysId(screen.constructor);
  if (inner.length > 0 || sysId === undefined) return inner.slice(-1);
  const { param } = screen;
  return [isPlain(param) ? [sysId, param] : [sysId]];
}

const isPlain = (value: unknown): boolean => {
  if (typeof value !== 'object' || value === null) return typeof value !== 'function';
  const { constructor } = value;
  return (constructor === Object || constructor === Array) && Object.values(value).every(isPlain);
};
