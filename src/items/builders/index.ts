export { Hero } from './Hero';
export { HPic } from './HPic';
export { Item } from './Item';
export * from './gear';
export * from './things';
