import { ConfigEnum } from '../../../base/ConfigEnum';
import { HeroCountry } from '../../../base/Define';
import { Ref } from '../../../base/Ref';
import { RefData } from '../../../base/RefData';
import type { HaloRow, PropertyPair } from '../../../base/tables';

/** The bonus that a team gets for heroes of the same country. */
export interface CountryBuff {
  /** Id in `Halo`; 0 for none. */
  haloId: number;
  /** Numbers of gods and devils: each god strengthens the team, each devil counts for any country. */
  shenCnt: number;
  moCnt: number;
}

export const haloRows = (): readonly HaloRow[] => RefData.getRefData(Ref.Halo) ?? [];

/** The bonus for heroes with these ids; several heroes with the same id count once. */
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

/** The properties that the bonus adds to each hero of the team. */
export function haloPropOf({ haloId, shenCnt }: CountryBuff): PropertyPair[] {
  const sums = new Map<number, number>();
  const add = (pairs: readonly PropertyPair[] | null | undefined, times: number): void => {
    for (const [key, value] of pairs ?? []) sums.set(key, (sums.get(key) ?? 0) + value * times);
  };
  add(haloRows().find(({ id }) => id === haloId)?.attrHalo, 1);
  add(RefData.getParm(ConfigEnum.ShenHaloAttr), shenCnt);
  return [...sums].filter(([, value]) => value !== 0).sort(([a], [b]) => a - b);
}
