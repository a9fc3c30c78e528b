/**
 * Organs: the pieces of a board that are no heroes. They hinder, help or shuffle the hero pieces around
 * them after a move, when they have gathered combo, or when a hero is dropped on them.
 */
export * from './organEffects';
export * from './organTargets';
export { _updateToolWaitNum, updateComBo, useComboBeFraise } from './XToolLogic';
export { isNormalFraise, isNormalHero } from './XToolSearchGrid';
