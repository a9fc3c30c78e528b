/**
 * The pieces that screens are made of. Each function returns a handle: place it with `at`, and use it as a field of
 * your component.
 */
export { ACROSS, AS_NEEDED, COLUMN, COLUMNS, GRID, LINE } from './layout';
export { amount } from './pieces/amount';
export { assetItem } from './pieces/assetItem';
export { attribute, attributes } from './pieces/attributes';
export { ball, bar, countBar, numberPicker, slider, textBar } from './pieces/bars';
export {
  button,
  closeButton,
  entry,
  helpButton,
  labelOf,
  questionButton,
  roundButton,
} from './pieces/button';
export {
  checkBox,
  footChoices,
  footTabs,
  iconChoice,
  menu,
  pageTab,
  pageTabs,
  partBox,
  tab,
  tabs,
  tabDot,
  tabsOf,
} from './pieces/choices';
export { arrows, countDown, lockButton } from './pieces/controls';
export { combo, dropRow, pullDown } from './pieces/drops';
export { selection } from './pieces/boardLight';
export { bubble } from './pieces/bubble';
export { atBottom, atTop, belowNotch, between } from './pieces/edges';
export { empty } from './pieces/empty';
export { goods } from './pieces/goods';
export { COMMON, image, SCREENS, slot } from './pieces/image';
export { field } from './pieces/field';
export { badge, card, item, skill, stars } from './pieces/item';
export { list, listAcross, pages, scroller } from './pieces/list';
export { cost, lock, need, redDot } from './pieces/marks';
export { costItem, costLine } from './pieces/costLine';
export { heroProp, heroScore, heroSkill, heroSkills, heroTop } from './pieces/heroes';
export { itemHead } from './pieces/itemHead';
export { avatar, chip, chips, headItem, power } from './pieces/player';
export { opens } from './pieces/opens';
export { beside, HERO_SPOT, page, scene, sheet, sheetOf, tabHelp } from './pieces/page';
export { chestBox, prize, readyLight, road, shakeWhile, step } from './pieces/prizes';
export { ceremony, popup } from './pieces/popup';
export { rankNum, rankRow } from './pieces/ranks';
export { outcome, reward, ribbon } from './pieces/reward';
export { choiceRow, row, sideBySide } from './pieces/rows';
export { placeStates, states } from './pieces/states';
export { countryBadge, countrySift, teamHead, teamPlace } from './pieces/team';
export { label } from './pieces/text';
export { touchable } from './pieces/touch';
export { notice, pill, sign } from './pieces/world';
export { dialog, panel, plaque, screen, sides, tip, veil } from './pieces/window';
export { seat } from './pieces/bracket';
export { floor } from './pieces/floor';
export { gate } from './pieces/gate';
export { holding } from './pieces/holding';
export { playerRow } from './pieces/playerRow';
export { stone } from './pieces/stone';
export { view } from './pieces/view';
export { winners } from './pieces/winners';
