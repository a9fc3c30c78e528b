import { basename } from 'node:path';
import { expect, test } from 'vitest';
import boardTables from '../../../content/tables/board';
import heroTables from '../../../content/tables/heroes';
import petTables from '../../../content/tables/pets';
import { SkeletonData, type SkeletonJson } from '../../../src/engine/skeleton';
import fighters from '../../abdesigns/spine/fighters.skel';
import pets from '../../abdesigns/spine/pets.skel';
import portraits from '../../abdesigns/ui/icon/hero_body/portraits.art';
import heads from '../../abdesigns/ui/icon/hero_head/heads.art';
import stills from '../../abdesigns/ui/icon/hero_image/figures.art';
import petHeads from '../../abdesigns/ui/icon/pet_head/heads.art';
import organs from '../../abdesigns/ui/sanxiaoSkeleton/organs.skel';
import standIns from '../../abdesigns/ui/static_spine/figures.art';
import pieces from '../../abdesigns/ui/static_sx/heads.art';
import type { Style } from './acts';
import { animationsOf } from './skeleton';

const { Hero, HERO_SKELETON } = heroTables;
const { BeastsLoft, Pet_Skeleton } = petTables;
const moving = HERO_SKELETON.flatMap(({ skeletonName }) => skeletonName);
const families = Hero.flatMap(({ familyImage, familyImage1 }) => [familyImage, familyImage1]);

test.each([
  ['figures', moving, fighters],
  ['stand-ins for figures', moving, standIns],
  ['heads on the board', HERO_SKELETON.map(({ sxSkeletonName }) => sxSkeletonName), pieces],
  ['heads', families, heads],
  ['portraits', families, portraits],
  ['large figures', families, stills],
  ['pets', Pet_Skeleton.map(({ skeletonName }) => skeletonName), pets],
  ['heads of pets', BeastsLoft.map(({ petHead }) => petHead), petHeads],
  ['organs', boardTables.TOOL_SKELETON.map(({ sxSkeletonName }) => sxSkeletonName), organs],
])('the content names only %s that are drawn', (_, names, drawn) => {
  expect(names.filter((name) => !(name in drawn))).toEqual([]);
});

const ACTIONS =
  'stand stand_2 idle run attack_1 attack_2 skill hit injured_1 injured_2 die win comeback'.split(' ');
/** Bones where the game places effects, the life bar and projectiles. */
const PLACES = ['centerPoint', 'topPonit', 'attack_1', 'attack_2'];

test.each([
  ['fighters', fighters, ACTIONS, PLACES],
  ['pets', pets, [...ACTIONS, 'happy'], PLACES],
  ['organs', organs, ['stand', 'skill'], []],
])('%s have every animation, bone and picture that the game asks for', (_, sources, actions, places) => {
  for (const [name, { skeleton, animations: shared, parts }] of Object.entries(sources)) {
    // SkeletonData throws when an animation names a missing bone or slot
    const { animations, bones } = new SkeletonData(
      {
        ...(skeleton as SkeletonJson),
        ...(shared && { animations: animationsOf(basename(shared) as Style) }),
      },
      {},
    );
    const pictures = (skeleton as SkeletonJson).skins.flatMap(({ attachments }) =>
      Object.values(attachments).flatMap((all) => Object.values(all).map(({ path }) => path!)),
    );
    const lacking = [
      ...actions.filter((action) => !animations.get(action)?.duration),
      ...places.filter((place) => !bones.has(place)),
      ...pictures.filter((path) => !(path in parts)),
    ];
    expect(lacking, name).toEqual([]);
  }
});
