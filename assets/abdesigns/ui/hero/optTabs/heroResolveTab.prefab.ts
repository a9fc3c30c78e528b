import { button, GRID, states } from '../../../../kit';
import { call, node } from '../../../../prefab';
import { giveBackTab, place } from './giveBack';

/* Turns up to six heroes into essence. */

const places = node({ name: 'places', at: [0, 12], size: [456, 290] }, [place(134)]);
places.with('Layout', { type: GRID, spacingX: 27, spacingY: 22 });
const stage = node({ name: 'stage', size: [720, 340] }, [places]);
const shop = button('blue', { name: 'shop', text: '英魂商店', width: 200, size: 'large', at: [-236, 6] });
const auto = button('blue', { name: 'auto', text: '自动放入', width: 200, size: 'large', at: [-20, 6] });
const resolve = button('danger', { name: 'resolve', text: '分解', width: 230, size: 'large', at: [211, 6] });

const { root, fields } = giveBackTab(3140014, stage, [shop, auto, resolve]);
const upState = resolve.with('StateView', states({ of: resolve, scale: [1, 1] }));
const view = root.with('HeroResolveTabUI', { ...fields, targetLayout: places.node, upState });
shop.set({ clickEvents: [call(view, 'clickShop')] });
auto.set({ clickEvents: [call(view, 'clickAuto')] });
resolve.set({ clickEvents: [call(view, 'clickResolve')] });
export default view;
