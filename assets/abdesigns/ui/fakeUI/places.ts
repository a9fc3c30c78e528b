import { systemNames } from '../../../../content/text/system';
import { type SiteName, sites } from '../../../kit/scenery';

/** The names of the town's buildings. */
export const SITE_NAMES: Readonly<Record<SiteName, string>> = {
  palace: systemNames[27],
  starHall: systemNames[16],
  crystalGate: systemNames[15],
  forge: systemNames[14],
  bountyHall: systemNames[12],
  portal: systemNames[18],
  wishTree: systemNames[17],
  market: systemNames[13],
  trophy: systemNames[8],
  funTent: systemNames[97],
};

/** The buildings on the first screen, from back to front. Two are left out, because the heroes stand there. */
export const SHOWN_SITES = (Object.keys(sites) as SiteName[]).filter(
  (name) => name !== 'trophy' && name !== 'funTent',
);
