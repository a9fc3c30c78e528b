import { oval, path } from '../../art';
import { ink } from '../colours';
import { strikes, styleOf } from './acts';
import type { Bone } from './bones';
import type { Dressed } from './Character';
import { curve } from './curve';
import { type Drawing, layers, nothing, placed } from './Drawing';
import { drawHead, FACES, type Face } from './head';
import { lightAround, paint } from './paint';
import { type Family, type Shape, shapes } from './shapes';

/** A part of a figure that moves on its own. */
export interface Part {
  readonly slot: string;
  readonly bone: Bone;
  /**
   * The drawings of the part by the name of their attachment. A part that never changes has one, named like its
   * slot.
   */
  readonly looks: Readonly<Record<string, Drawing>>;
  /** The name of the drawing shown at rest; null for none. */
  readonly first: string | null;
  readonly scale?: readonly [x: number, y: number];
}

/** The parts of a figure, from back to front, each drawn around the beginning of its bone. */
export function partsOf(who: Dressed): Part[] {
  const style = styleOf(who);
  const all = [...(style === 'slime' ? slimeParts(who) : bodyParts(who)), ...(strikes(style) ? [blow] : [])];
  return all.filter(({ looks }) => Object.values(looks).some(({ svg }) => svg !== ''));
}

const part = (slot: string, bone: Bone, drawing: Drawing, scale?: Part['scale']): Part => ({
  slot,
  bone,
  looks: { [slot]: drawing },
  first: slot,
  ...(scale && { scale }),
});

function bodyParts(who: Dressed): Part[] {
  const { build = 1, weaponScale, wingScale, light } = who;
  const thick = 0.5 + build / 2;
  const one = <F extends Family>(family: F, name?: Shape<F>, wide = 1, glow = '') =>
    name ? placed(paint(shapes[family][name] as string, who, { light: glow }), 0, 0, wide, 1) : nothing;
  const limb = (name: Shape<'limb'>, colour: string) =>
    placed(paint(shapes.limb[name], { ...who, limb: colour }), 0, 0, thick, 1);

  const arm = limb('arm', who[who.arm]);
  const fore = who.fore === 'sleeve' ? one('limb', 'sleeve') : clothed(limb, 'fore', 'cuff', who, who.fore);
  const leg = limb('leg', who[who.leg]);
  const shin = clothed(limb, 'shin', 'top', who, who.shin);
  const wing = one('wing', who.wing);
  const inHand = [weaponScale, weaponScale] as const;
  const neckShade = ellipse(4, -37, 17 * build, 8, 0.3);
  const head = headParts(who);
  return [
    part('shadow', 'shadow', ellipse(0, 0, 44 * build, 8, 0.25)),
    part('wingFar', 'wingFar', wing, [-0.8 * wingScale, 0.9 * wingScale]),
    part('wingNear', 'wingNear', wing, [wingScale, wingScale]),
    part('cloak', 'cloak', one('cloak', who.cloak, build)),
    part('tail', 'tail', one('tail', who.tail)),
    part('hair', 'hair', head.behind),
    part(
      'weapon1',
      'weapon',
      who.weapon ? lightAround(shapes.weapon[who.weapon], who.glow) : nothing,
      inHand,
    ),
    part('weapon', 'weapon', one('weapon', who.weapon, 1, light), inHand),
    part('armFar', 'armFar', arm),
    part('foreFar', 'foreFar', fore),
    part('legFar', 'legFar', leg),
    part('shinFar', 'shinFar', shin),
    part('legNear', 'legNear', leg),
    part('shinNear', 'shinNear', shin),
    part('skirt', 'hips', one('skirt', who.skirt, build)),
    part('torso', 'body', layers(one('torso', who.torso, build), neckShade, one('neck', who.neck, build))),
    ...head.parts,
    part('armNear', 'armNear', arm),
    part('foreNear', 'foreNear', fore),
    part('off', 'off', one('off', who.off)),
    part('pad', 'armNear', one('pad', who.pad, thick)),
  ];
}

/** A limb whose clothes end in a hem. */
const clothed = (
  limb: (name: Shape<'limb'>, colour: string) => Drawing,
  name: Shape<'limb'>,
  hem: Shape<'limb'>,
  who: Dressed,
  material: Exclude<Dressed['fore'], 'sleeve'>,
) => (material === 'skin' ? limb(name, who.skin) : layers(limb(name, who[material]), limb(hem, who.trim)));

const ellipse = (x: number, y: number, rx: number, ry: number, alpha: number): Drawing => ({
  svg: oval(x, y, rx, ry, ink, `opacity="${alpha}"`),
  box: [x - rx, y - ry, x + rx, y + ry],
});

/** The middle of the skull, measured from the neck. */
const SKULL = [2, -42] as const;

function headParts(who: Dressed) {
  const onNeck = (drawing: Drawing) => placed(drawing, ...SKULL);
  const { behind, skull, before } = drawHead(who);
  return { behind: onNeck(behind), parts: faceParts(who, onNeck(skull), onNeck(before), onNeck) };
}

function faceParts(
  who: Dressed,
  skull: Drawing,
  before: Drawing,
  put: (drawing: Drawing) => Drawing,
): Part[] {
  const faces = FACES.map((look) => [look, put(drawHead(who, look).face)] as const);
  const looks = Object.fromEntries(faces) as Record<Face, Drawing>;
  return [
    part('skull', 'head', skull),
    { slot: 'face', bone: 'head', looks, first: 'open' },
    part('front', 'head', before),
  ];
}

function slimeParts(who: Dressed): Part[] {
  const { skull, before } = drawHead(who);
  return [
    part('shadow', 'shadow', ellipse(0, 0, 44, 8, 0.25)),
    ...faceParts(who, skull, before, (drawing) => drawing),
  ];
}

const ARC = curve('31,-204! 108,-180 139,-141 154,-97 151,-61 146,-31! 141,-51 126,-90 100,-131 64,-172');

/** The white arc of a blow. */
const blow: Part = {
  slot: 'blow',
  bone: 'root',
  looks: { blow: { svg: path(ARC.d, '#fff', 'opacity=".88"'), box: ARC.box } },
  first: null,
};
