import { ASSET } from '../../src/base/ASSET';
import type { Asset } from '../../src/base/tables';
import { type Content, range } from '../content';
import { coins } from './item';
import { skillsOf } from './skill';

/** The fox opens fights in the field, the dragon helps in turns. `slot` is that of its skill. */
const PETS = [
  { id: 41, quality: 3, slot: 1 },
  { id: 42, quality: 4, slot: 4 },
];
const IN_FIELD = 1;
const IN_TURNS = 2;
const LEVELS = 10;

/** Its attributes reach every hero. */
const EVERYBODY = 2504;
const attributeId = (pet: number, level: number) => 9000 + (pet - PETS[0].id) * 100 + level;

const TEXTS = 7106000;

/** By quality, from 3 on. */
const levelCost = (level: number): Asset[][] =>
  PETS.map(({ quality }) => [
    coins(2000 * level * (quality - 2)),
    [ASSET.petPiont, 20 * level * (quality - 2)],
  ]);

export default {
  BeastsLoft: PETS.map(({ id, quality, slot }) => ({
    id,
    petQuality: quality,
    mainOjective: [EVERYBODY],
    mainAttribute: range(1, LEVELS).map((level) => attributeId(id, level)),
    extraOjective: [],
    extraLevel: [],
    extraAttribute: [],
    mode: slot === 1 ? IN_FIELD : IN_TURNS,
    c: id,
    skillName: TEXTS + id * 100 + 50,
    mainDes: range(1, LEVELS).map((level) => TEXTS + id * 100 + level),
    skill: skillsOf(id, slot),
    petName: TEXTS + id * 100,
    petHead: `pet_${id}`,
    extraDes: [],
    equitment: [],
    equipNum: 0,
    shadow: 100,
  })),
  BeastsLoftAttr: PETS.flatMap(({ id, quality }) =>
    range(1, LEVELS).map((level) => ({
      id: attributeId(id, level),
      maxHp: 60 * level * (quality - 2),
      damage: 8 * level * (quality - 2),
    })),
  ),
  BeastsLoftGradeUp: range(1, LEVELS - 1).map((level) => ({ level, upCost: levelCost(level) })),
  BeastsLoftConfig: [
    { id: 2, param: 10 },
    { id: 3, param: 5 },
    { id: 4, param: 2 },
    { id: 5, param: 10 },
  ],
  Pet_Skeleton: PETS.map(({ id }) => ({
    picId: id,
    skeletonName: `pet_${id}`,
    unitScale: [100, 100],
    atkPetskill: `pet_skill_${id}`,
    defPetskill: `pet_skill_${id}`,
  })),
} satisfies Content;
