/** What screens are composed of. Each gives a handle: place it with `at`, take it as a field of your component. */
export { bar, slider } from './pieces/bars';
export { button, closeButton, entry, labelOf, roundButton } from './pieces/button';
export { checkBox, menu, pageTab, tab, tabs } from './pieces/choices';
export { atBottom, atTop } from './pieces/edges';
export { COMMON, image, SCREENS } from './pieces/image';
export { field } from './pieces/field';
export { badge, card, item, stars } from './pieces/item';
export { list } from './pieces/list';
export { cost, lock, redDot } from './pieces/marks';
export { avatar, chip, power } from './pieces/player';
export { reward } from './pieces/reward';
export { row, sideBySide } from './pieces/rows';
export { states } from './pieces/states';
export { label } from './pieces/text';
export { touchable } from './pieces/touch';
export { notice, pill, sign } from './pieces/world';
export { dialog, panel, plaque, screen, tip } from './pieces/window';
