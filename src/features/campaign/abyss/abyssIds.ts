/** How the abyss numbers its passes: difficulty x 1000000 + chapter x 100 + place, and chapters: difficulty x 10000 + chapter. */
export { ABYSS_PER_TYPE as ABYSS_PassDivisor } from '../rules/abyss';
export const ABYSS_ChapterDivisor = 10_000;
export const ABYSS_LowPassDivisor = 100;
