import { ASSET } from '../../../base/ASSET';
import { SysDefine } from '../../../base/SysDefine';
import type { HeroLvRow } from '../../../base/tables';
import { Color } from '../../../engine';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { LvUpNeedCount } from '../../heroes/HeroDefine';
import { HeroHelper } from '../../heroes/HeroHelper';
import { levelBehind } from '../../heroes/rules/heroLevels';
import { renderAsset } from '../../../items/AssetHelper';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { AssetRender } from '../../../items/AssetRender';
import { Hero } from '../../../items/builders';
import { genRecord } from '../../../items/builders/RecordBase';
import { GameModel } from '../../../models/GameModel';
import type { HeroLvRewardProp } from './HeroLvRewardProp';
import type { HeroLvRewardView } from './HeroLvRewardView';

type Gate = HeroLvRow | undefined;

const REACHED = Color.parse('#069529');
const AHEAD = Color.parse('#4C5561');
/** An empty place has the background of a hero with these stars (in tenths). */
const EMPTY_STAR = 50;

/** The level gates, which open once eight heroes have a level: the last open gate and the next one. */
@BindSys(SysDefine.HeroLvReward)
@regClassNameSign('HeroLvRewardEntity')
export class HeroLvRewardEntity extends Entity<HeroLvRewardView, { eid?: number } | undefined> {
  override prefabPath = PathDefine.heroHead.heroLvReward_prefab;

  override onEnter(): void {
    const { view } = this;
    const rules = HeroHelper.inst;
    const gates = rules.getAllNeedLvCfgs();
    const current = gates[rules.getCurNeedLvCfgIdx(gates)];
    const next = gates[rules.getNextNeedLvCfgIdx(gates)];
    const heroes = heroesFor(current, next);
    showGate(view.curProp, current, REACHED);
    showGate(view.nextProp, next, AHEAD);
    view.heroRenderer = (item, i) => {
      if (heroes[i]) renderAsset(item, heroes[i]);
      else AssetRender.Hero.render(item, emptyPlace());
    };
    view
      .setCur(heroes.length)
      .setMax(LvUpNeedCount)
      .setExplain(Boolean(current), textOf(Strings.s200393, current?.needLv))
      .updateHero(LvUpNeedCount);
    this.showLevelUp(next);
  }

  /** Names the hero from whose page the screen was opened, and the gate that holds him. */
  private showLevelUp(next: Gate): void {
    const eid = this.param?.eid;
    if (typeof eid !== 'number' || !next) return void this.view.setLvUpDes(false);
    const { MHero } = GameModel.inst;
    const name = Hero.getHeroName(MHero.getHeroId(eid));
    this.view.setLvUpDes(true, textOf(Strings.s200394, name, MHero.getHeroLv(eid, true) + 1, next.needLv));
  }
}

const textOf = TextLanguage.getText;

function showGate(panel: HeroLvRewardProp, gate: Gate, colour: Color): void {
  panel.node.active = Boolean(gate);
  if (gate) panel.updateView(gate.needLv ?? 0, levelBehind(gate), gate.needLvAtt ?? [], colour);
}

/** Heroes that count for the next gate, or if there are none, those that count for the last open one. */
function heroesFor(current: Gate, next: Gate): AssetInfo[] {
  const { MHero, MHeroContract } = GameModel.inst;
  const from = (gate: Gate) => (gate ? MHero.getEnoughLvHeros(gate.needLv ?? 0) : []);
  const ahead = from(next);
  return (ahead.length > 0 ? ahead : from(current))
    .filter(({ eid }) => !MHeroContract.isQyHeroEid(eid))
    .sort((a, b) => b.lv - a.lv || b.id - a.id)
    .map(({ eid }) => Hero.genDetailWithEid(eid));
}

const emptyPlace = (): AssetInfo =>
  Object.assign(
    genRecord({ proId: ASSET.hero, subId: 0, num: 0, name: '', dec: '', quality: 0, iconUrl: '', bgUrl: '' }),
    {
      bgUrl: Hero.getIconQualityBgUrl(EMPTY_STAR),
    },
  );
