import { assetItem, dialog, heroProp, heroSkills, label, popup, power } from '../../../kit';

/* The properties and skills that a hero has when joining the player. */

const WIDTH = 620;
const LEFT = 40 - WIDTH / 2;

const headComp = assetItem({ name: 'head', at: [LEFT + 62, 170] });
const lbName = label({ style: 'name', fontSize: 30, align: 'left', at: [LEFT + 140, 204] });
const lbQuality = label({ style: 'caption', align: 'left', at: [LEFT + 140, 166] });
const might = power({ at: [172, 186], width: 190 });
const lbAtk = heroProp({ width: 180, at: [-185, 72] });
const lbDef = heroProp({ width: 180, at: [0, 72] });
const lbHp = heroProp({ width: 180, at: [185, 72] });
const skills = heroSkills({ at: [0, -96], pitch: 128, gap: 40 });

const root = popup(
  dialog({ title: 7104002, size: [WIDTH, 560], close: true }, [
    headComp,
    lbName,
    lbQuality,
    might,
    lbAtk,
    lbDef,
    lbHp,
    skills,
  ]),
);
export default root.with('HeroTipUI', {
  headComp,
  lbName,
  lbPower: might.child('num').get('Label'),
  lbQuality,
  lbAtk,
  lbDef,
  lbHp,
});
