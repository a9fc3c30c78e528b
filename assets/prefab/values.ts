import type {
  AssetName,
  AudioClip,
  Color,
  Component,
  EventHandler,
  Font,
  Mark,
  Material,
  Prefab,
  SpriteFrame,
  Vec2,
} from '../../src/engine';
import type { AnimationClip } from '../../src/engine/clips/AnimationClip';
import type { Given, MethodOf } from './fields';
import type { Handle } from './Handle';

/*
 * Values that JSON cannot hold. Asset paths are written from "assets/abdesigns" on; those of the launch begin with
 * "resources/". The build checks that each has a source.
 */

const mark = <T>(...$: Mark['$']) => ({ $ }) as unknown as Given<T>;

/** The full path of an asset. */
export const fullPath = (path: string) =>
  path.startsWith('resources/') ? `assets/${path}` : `assets/abdesigns/${path}`;

/** Any asset, by the registered name of its class. */
export const asset = <K extends AssetName>(type: K, path: string): Given<Assets[K]> =>
  mark<Assets[K]>(type, fullPath(path));

export const prefab = (path: string): Given<Prefab> => asset('Prefab', path);
export const frame = (path: string): Given<SpriteFrame> => asset('SpriteFrame', `${path}/spriteFrame`);
export const sound = (path: string): Given<AudioClip> => asset('AudioClip', path);
export const clip = (path: string): Given<AnimationClip> => asset('AnimationClip', path);
export const material = (path: string): Given<Material> => asset('Material', path);
export const font = (path: string): Given<Font> => asset('Font', path);

/** Red, green, blue and alpha of a colour, each from 0 to 255. */
export function channels(text: string): [r: number, g: number, b: number, a: number] {
  if (!/^#([0-9a-f]{2}){3,4}$/i.test(text)) throw new Error(`"${text}" is no colour: write "#RRGGBB"`);
  const [r, g, b, a = 255] = text.match(/[0-9a-f]{2}/gi)!.map((part) => parseInt(part, 16));
  return [r, g, b, a];
}

/** Takes "#RRGGBB" or, with alpha, "#RRGGBBAA". */
export const color = (text: string): Given<Color> => mark('Color', ...channels(text));

export const point = (x: number, y: number): Given<Vec2> => mark('Vec2', x, y);

/** A method call stored in the prefab; the target component must belong to the same prefab. */
export class Call {
  constructor(
    readonly target: Handle<Component>,
    readonly method: string,
    readonly data: string,
  ) {}
}

/**
 * Creates an event handler that calls a method of a component of this prefab; `data` is passed as the last
 * argument.
 */
export function call<C extends Component>(
  target: Handle<C>,
  method: MethodOf<C>,
  data = '',
): Given<EventHandler> {
  return new Call(target, method, data) as unknown as Given<EventHandler>;
}
