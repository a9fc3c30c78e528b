import { expect, test } from 'vitest';
import { DuelDataMgr } from './DuelDataMgr';
import { DuelFrameDataMgr } from './DuelFrameDataMgr';
import { SkillRawData } from './SkillRawData';
import { useTables } from './testing';

test('getters of DuelDataMgr give the row of an id above 0, otherwise the whole table', () => {
  useTables({
    SKILL_RAW: [{ a: 11, e: 1 }],
    Hero: [{ familyId: 3 }],
    MAP_HEROLESS: [{ id: 0 }],
    MAP_HEROMORE: [{ id: 0 }, { id: 1 }],
    MAP_INFOMATION: [{ id: 1 }, { id: 2 }],
    DuelOther: [{ id: 1 }],
    stoneAttribute: [],
  });
  expect(DuelDataMgr.getSkillRef(11)?.e).toBe(1);
  expect(DuelDataMgr.getSkillRef(12)).toBeUndefined();
  expect(DuelDataMgr.getSkillRef(0)).toBe(DuelDataMgr.SkillRef);
  expect(DuelDataMgr.getHeroRef(3)?.familyId).toBe(3);
  expect(DuelDataMgr.getHeroRef(0)).toBeUndefined();
  expect(DuelDataMgr.getMapHeroRef(0, false)).toEqual({ id: 0 });
  expect(DuelDataMgr.getMapHeroRef(1, false)).toBeUndefined();
  expect(DuelDataMgr.getMapHeroRef(1, true)).toEqual({ id: 1 });
  expect(DuelDataMgr.getMapAreaRef()?.id).toBe(1);
  expect(DuelDataMgr.getDuelOtherRef()?.id).toBe(1);
  expect(DuelDataMgr.getStoneAttributeRef()?.size).toBe(0);
  expect(DuelDataMgr.getSkillGUIRef(5)).toBeUndefined();
});

test('of attribute rows with the same id the one from the later table counts', () => {
  useTables({
    ChapAttr: [
      { id: 1, damage: 10 },
      { id: 2, damage: 20 },
    ],
    medicinalPowderAttr: [{ id: 1, damage: 99 }],
    EquipAttr: [{ id: 1, damage: 50 }],
  });
  expect(DuelDataMgr.getAttributRef(1)?.damage).toBe(99);
  expect(DuelDataMgr.getAttributRef(2)?.damage).toBe(20);
});

test('getSkillData gives a skill with its timeline, also after the tables are loaded anew', () => {
  useTables({ SKILL_RAW: [{ a: 7, e: 70 }] });
  expect(SkillRawData.getSkillData(7)).toEqual({ skillData: { a: 7, e: 70 }, guiSkillData: undefined });
  expect(SkillRawData.getSkillData(8)).toBeUndefined();
  expect(SkillRawData.getSkillData(-1)).toBeUndefined();

  useTables({ SKILL_RAW: [{ a: 7, e: 70 }, { a: 8 }], HERO_SKILL: [{ id: 70, time: [30] }] });
  expect(SkillRawData.getSkillData(7)?.guiSkillData?.time).toEqual([30]);
  expect(SkillRawData.getSkillData(8)?.skillData.a).toBe(8);
});

test('a unit without a row in HERO_SKELETON has no display data', () => {
  useTables({ HERO_SKELETON: [{ picId: 3002, fxScale: 2 }] });
  expect(DuelFrameDataMgr.getHeroData(3002).getSkelHeroSurRawData()?.fxScale).toBe(2);
  expect(DuelFrameDataMgr.getHeroData(3003).getSkelHeroSurRawData()).toBeUndefined();
});
