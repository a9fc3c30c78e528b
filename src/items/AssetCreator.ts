import { ItemAniLayer } from '../framework/hub/AssetDefine';
import type { AssetBaseComp } from './AssetBaseComp';
import { AssetComp0 } from './AssetComp0';
import { AssetComp1 } from './AssetComp1';
import { AssetComp10 } from './AssetComp10';
import { AssetComp12 } from './AssetComp12';
import { AssetComp16 } from './AssetComp16';
import { AssetComp18 } from './AssetComp18';
import { AssetComp2 } from './AssetComp2';
import { AssetComp20 } from './AssetComp20';
import { AssetComp22 } from './AssetComp22';
import { AssetComp23 } from './AssetComp23';
import { AssetComp25 } from './AssetComp25';
import { AssetComp27 } from './AssetComp27';
import { AssetComp28 } from './AssetComp28';
import { AssetComp3 } from './AssetComp3';
import { AssetComp5 } from './AssetComp5';
import { AssetComp7 } from './AssetComp7';
import { AssetComp8 } from './AssetComp8';
import { AssetComp9 } from './AssetComp9';
import { AssetCompAnimCtorLayer } from './AssetCompAnimCtorLayer';
import { AssetCompBg } from './AssetCompBg';
import { AssetCompFrame } from './AssetCompFrame';
import type { AssetDefaultComp, AssetPart, Needs } from './AssetDefaultComp';

/** Adds the parts that this kind of item needs, ordered from back to front. */
export type Layout = (item: AssetDefaultComp, needs?: Needs) => AssetDefaultComp;

const layout =
  (...parts: AssetPart<AssetBaseComp>[]): Layout =>
  (item, needs = {}) => {
    let at = 0;
    for (const part of parts) {
      const there = item.getComp(part) ?? (part.isNeeded?.(needs) === false ? null : item.registComp(part));
      if (there) there.node.siblingIndex = at++;
    }
    return item;
  };

const { [ItemAniLayer.BehindIcon]: behind, [ItemAniLayer.Forward]: front } = AssetCompAnimCtorLayer;

export const AssetCreator = {
  Item: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp1, front) },
  Hero: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp5, AssetComp20, AssetComp1, AssetComp25, front),
    createAltar: layout(
      AssetCompBg,
      behind,
      AssetComp16,
      AssetComp5,
      AssetComp20,
      AssetComp1,
      AssetComp12,
      front,
    ),
  },
  HPic: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp18, AssetComp5, AssetComp20, AssetComp1, front),
    createbag: layout(AssetComp2, behind, front),
  },
  HeroSoul: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp5, AssetComp20, AssetComp1, front),
  },
  HeroSoulR: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp20, AssetComp1, front),
  },
  Equip: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp1, AssetComp7, front) },
  Stone: { create: layout(AssetCompBg, behind, AssetComp8, AssetComp7, front) },
  StoneRan: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp7, AssetComp1, front) },
  Box: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp1, AssetComp3, front) },
  StoneBox: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp7, AssetComp1, front) },
  Shop: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp1, AssetComp9, AssetComp10, front),
  },
  Weapon: {
    createInEquip: layout(AssetCompBg, behind, AssetComp16, AssetComp12, AssetComp27, front),
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp1, AssetComp23, AssetComp28, front),
  },
  PlayerHead: {
    create: layout(behind, AssetComp16, AssetCompFrame, AssetComp1, front),
    createWithName: layout(behind, AssetComp16, AssetCompFrame, AssetComp22, front),
  },
  WPic: {
    create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp18, AssetComp1, front),
    createbag: layout(
      AssetCompBg,
      behind,
      AssetComp16,
      AssetComp0,
      AssetComp18,
      AssetComp1,
      AssetComp2,
      front,
    ),
  },
  RoleHead: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp0, AssetComp1, front) },
  Frame: {
    create: layout(AssetCompBg, behind, AssetCompFrame, AssetComp1, front),
    createSimple: layout(behind, AssetCompFrame, front),
  },
  XWeapon: { create: layout(AssetCompBg, behind, AssetComp16, AssetComp1, front) },
  ChickenGift: { create: layout(AssetComp0, behind, AssetComp16, AssetComp1, front) },
};
