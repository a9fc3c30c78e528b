import { ConfigEnum } from '../../../base/ConfigEnum';
import { HeroCountry } from '../../../base/Define';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { HaloRow, PropertyPair } from '../../../base/tables';

/** What the peoples of a team earn it. */
export interface CountryBuff {
  /** A row of `Halo`, 0 for none. */
  haloId: number;
  /** Gods strengthen all, devils fill any gap. */
  shenCnt: number;
  moCnt: number;
}

export const haloRows = (): readonly HaloRow[] => RefData.getRefData(Ref.Halo) ?? [];

/** A family counts once. */
export function countryBuffOf(families: readonly number[]): CountryBuff {
  const table = RefData.getRefDic(Ref.Hero);
  const countries = [...new Set(families)].filter((id) => id > 0).map((id) => table?.get(id)?.country ?? 1);
  const count = (country: number): number => countries.filter((other) => other === country).length;
  const [shenCnt, moCnt] = [count(HeroCountry.God), count(HeroCountry.Devil)];
  const groups = [...new Set(countries)]
    .filter((country) => country !== HeroCountry.God && country !== HeroCountry.Devil)
    .map(count)
    .sort((a, b) => b - a);
  const rows = [...haloRows()].sort((a, b) => a.firstHalo - b.firstHalo);
  const earned = rows.find(({ sameCampNum }) => {
    const missing = sameCampNum.map((need, i) => Math.max(0, need - (groups[i] ?? 0)));
    return missing.reduce((sum, lack) => sum + lack, 0) <= moCnt;
  });
  return { haloId: earned?.id ?? 0, shenCnt, moCnt };
}

/** What the bonus adds to each hero. */
export function haloPropOf({ haloId, shenCnt }: CountryBuff): PropertyPair[] {
  const sums = new Map<number, number>();
  const add = (pairs: readonly PropertyPair[] | null | undefined, times: number): void => {
    for (const [key, value] of pairs ?? []) sums.set(key, (sums.get(key) ?? 0) + value * times);
  };
  add(haloRows().find(({ id }) => id === haloId)?.attrHalo, 1);
  add(RefData.getParm(ConfigEnum.ShenHaloAttr), shenCnt);
  return [...sums].filter(([, value]) => value !== 0).sort(([a], [b]) => a - b);
}
