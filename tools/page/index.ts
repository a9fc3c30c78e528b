export { buildPage, PAGE } from './buildPage';
export { packPage } from './packPage';
