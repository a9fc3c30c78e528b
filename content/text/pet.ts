import type { Texts } from '../content';
import { skillId, skillLevels, skillNameText, skillText } from '../tables/skill';
import skillTexts from './skill';

const names: Record<number, string> = { 41: '火绒狐', 42: '小翠龙' };

const texts: Texts = {
  900027: '通用技能',
  900028: '征战技能',
  900029: '对战技能',
};

// the loft shows the words of the fighting skill
for (const { key, levels } of skillLevels) {
  const pet = Math.floor(key / 10);
  if (!names[pet]) continue;
  const first = 7106000 + pet * 100;
  texts[first] = names[pet];
  texts[first + 50] = skillTexts[skillNameText(skillId(pet, key % 10))];
  levels.forEach((_, at) => (texts[first + at + 1] = skillTexts[skillText(skillId(pet, key % 10, at + 1))]));
}
export default texts;
