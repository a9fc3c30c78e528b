/** The world behind the screens, as drawings: see each file for where its things stand. */
export { battlefield, FIELD_HEIGHT } from './field';
export { banner, door, glazing, posts, roof, roofs, step, wall } from './buildings';
export { campaignMap } from './campaign';
export { boat, bridge, islet, road, tableRock, waterfall } from './ground';
export * from './halls';
export { type Land, lands } from './lands';
export { bush, flower, leaves, lotus, pine, tree, tuft, wishTree } from './plants';
export { chances, put, type Tones } from './put';
export { cloud, clouds, hills, lake, OVERHANG, skyDownTo, sun } from './sky';
export { haze, type SiteName, sitePicture, sites, town, townBackground } from './town';
export * from './passes';
export * from './pages';
export { backdrop } from './backdrop';
