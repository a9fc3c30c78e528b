import { systemNames } from '../../../../content/text/system';
import { type SiteName, sites } from '../../../kit/scenery';

/** What the buildings of the town are called. */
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

/** In front of these stand the heroes; from back to front. */
export const SHOWN_SITES = (Object.keys(sites) as SiteName[]).filter(
  (name) => name !== 'trophy' && name !== 'funTent',
);
