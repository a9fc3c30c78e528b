import { LOG } from '../../base/LOG';
import type { Asset } from '../../base/tables';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { canPay } from '../../ui/helpers/Expend';
import { ItemQuality, LQualityColor, QualityColor } from '../../framework/hub/GameDefine';
import { Global } from '../../framework/hub/Global';
import { AssetComp12 } from '../../items/AssetComp12';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import type { AssetInfo } from '../../framework/hub/AssetInfo';
import { AssetRender } from '../../items/AssetRender';
import { Weapon } from '../../items/builders';
import { GameModel } from '../../models/GameModel';
import { wearSortAttrSum, wearSortSum } from './ModelWeapon';
import { FIRST_LEVELS, hasGrown } from './rules/weaponCosts';
import {
  type AttributeLine,
  type MaterialPlan,
  NoWeapon,
  type WashAttribute,
  type WeaponRecord,
} from './WeaponDefine';
import type { WeaponNameUI } from './widgets/WeaponNameUI';

/** Index of the first grade's colour, minus 1. */
const COLOR_FROM = 4;
/** Number of places for washed attributes. */
const WASH_PLACES = 5;
const LEVEL_SIZE = 21;
const BLACK = '000000';

const text = TextLanguage.getText;

export interface WashSlot {
  idx: number;
  openDec: string;
  attrDec: string;
  color: string;
  value?: AttributeLine;
  isPerl: boolean;
}

/** Number of first-grade weapons that go into one of this grade. */
function worthOf(grade: number): number {
  const { MWeapon } = GameModel.inst;
  const taken = MWeapon.getGrades().filter((one) => one <= grade);
  return taken.reduce((all, one) => all * (1 + (MWeapon._getWeaponGradeRaw(one)?.needWeapon ?? 0)), 1);
}

let isStale = false;
let shown: WeaponRecord[] | undefined;

/** Helpers that several weapon screens share. */
export const weaponHelper = {
  lvs: FIRST_LEVELS,
  attr_quality_max: 6,
  wash_attr_num: WASH_PLACES,
  AddHPIndex: 5,
  color_from: COLOR_FROM,

  constant: {
    wearSortSum,
    wearSortAttrSum,
    getColor: (grade: number): string => QualityColor[grade + COLOR_FROM] ?? '',
    getLColor: Weapon.getLColor,
    getAttrColor: (slot: number): string => LQualityColor[slot + ItemQuality.Green] ?? '',
    title2Wash: (i: number): string => text(Strings.s300032 + i),

    logEid(wpId: number): void {
      LOG.L(`[weapon]: wpId: ${wpId} id:${GameModel.inst.MWeapon.getWeaponProtery(wpId)?.id}`);
    },

    /** The result of `getWeaponOpen`; tells the player if the hero cannot wear weapons. */
    isCanOpenWeaponByHeroEid(eid: number, hasTips = true): number {
      const open = GameModel.inst.MWeapon.getWeaponOpen(eid, false);
      if (hasTips && open === NoWeapon.lowQuality) Global.showTipId(Strings.s300042);
      if (hasTips && open === NoWeapon.fewStars) Global.showTipId(Strings.s300055);
      return open;
    },

    isCanWash(wpId: number, hasTips = true): boolean {
      const isOpen = (GameModel.inst.MWeapon.getWeaponProtery(wpId)?.wa?.length ?? 0) > 0;
      if (!isOpen && hasTips) Global.showTipId(Strings.s300050);
      return isOpen;
    },

    isCanReset(wpId: number): boolean {
      const { MWeapon } = GameModel.inst;
      const weapon = MWeapon.getWeaponProtery(wpId);
      if (!weapon || !hasGrown(weapon)) Global.showTipId(Strings.s300054);
      else if (weapon.eid > 0) Global.showTipId(Strings.s300057);
      else return true;
      return false;
    },
  },

  render: {
    /** Writes a weapon's name, hero and use; hides the widget if the player has no such weapon. */
    onRenderName(widget: WeaponNameUI, wpId: number): void {
      const weapon = GameModel.inst.MWeapon.getWeaponProtery(wpId);
      widget.node.active = weapon !== undefined;
      if (!weapon) return;
      const { id, gr, eid } = weapon;
      widget.onRenderWeaponName(Weapon.getName(id), weaponHelper.constant.getLColor(gr));
      widget.onRenderHeroName(text(Strings.s300013, GameModel.inst.MWeapon.getCfgHeroName(id)));
      widget.onRenderWearName(eid > 0 ? text(Strings.s300051) : '');
    },

    /** Draws a weapon as on the hero's page, but larger; the level's text keeps its size. */
    onRenderLarge(item: AssetDefaultComp, info: AssetInfo | undefined): void {
      AssetRender.Weapon.renderInEquip(item, info);
      item.getComp(AssetComp12)?.setFontSize(LEVEL_SIZE);
    },
  },

  data: {
    worthOf,

    /** `true` has the next `getShowerData` read the weapons again. */
    setShowerState(on: boolean): void {
      isStale ||= on;
    },

    /** All weapons that can grow, those in use first; a saved list until `setShowerState(true)`. */
    getShowerData(): WeaponRecord[] | undefined {
      if (isStale) {
        const all = Object.values(GameModel.inst.MWeapon.getALLData());
        shown = all.filter(({ tsp }) => !tsp).sort((a, b) => wearSortSum(b) - wearSortSum(a));
        isStale = false;
      }
      return shown;
    },

    /** The places for washed attributes; empty ones say when they open. */
    getWashAttr(attributes: readonly WashAttribute[]): WashSlot[] {
      const slots = Array.from({ length: WASH_PLACES }, (_, i): WashSlot => {
        const one = attributes[i];
        const idx = i + 1;
        if (!one)
          return {
            idx,
            openDec: text(Strings.s300031, idx),
            attrDec: text(Strings.s300028, idx),
            color: BLACK,
            isPerl: false,
          };
        const value = { id: one.id, value: one.value };
        return {
          idx,
          openDec: '',
          attrDec: '',
          color: LQualityColor[one.color] ?? BLACK,
          value,
          isPerl: one.isPerl,
        };
      });
      return attributes.length < 2 ? slots.slice(2) : slots;
    },

    getAllWashAttr: (wpId: number) => GameModel.inst.MWeapon.getAllWashAttr(wpId),

    /**
     * For each missing weapon of a grade: ids of the weapon to raise, followed by those used up for it. Empty
     * if the plan does not provide enough of them.
     */
    heapsOf(plan: MaterialPlan, grade: number): number[][] {
      const copies = [...plan]
        .filter(([one]) => one < grade)
        .sort(([a], [b]) => b - a)
        .flatMap(([one, { w }]) => w.map(({ w: { wpId } }) => ({ wpId, worth: worthOf(one) })));
      const whole = worthOf(grade);
      const heaps: number[][] = [];
      let worth = 0;
      for (const copy of copies) {
        if (worth % whole === 0) heaps.push([]);
        heaps.at(-1)!.push(copy.wpId);
        worth += copy.worth;
      }
      return worth === whole * (plan.get(grade)?.time ?? 0) ? heaps : [];
    },

    /** Shows where to get the first thing that is missing; returns whether anything was missing. */
    toAccessTip(assets: readonly Asset[] | null | undefined): boolean {
      return !canPay(...(assets ?? []));
    },
  },
};
