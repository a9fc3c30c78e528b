import { type Picture, picture, sheet } from '../../../../art';
import { haze, portalLight, put, type SiteName, sitePicture, sites } from '../../../../kit/scenery';

const buildings: Record<string, Picture> = {};
for (const name of Object.keys(sites) as SiteName[]) buildings[`site_${name}`] = sitePicture(name);

/** The buildings of the town, and other pictures around them. */
export default sheet({
  ...buildings,
  haze: picture([720, 260], haze()),
  portal_light: picture([112, 112], put(56, 56, portalLight())),
});
