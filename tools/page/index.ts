export { buildData, buildPage, PAGE } from './buildPage';
export { packPage } from './packPage';
