import { randomInt } from '../../engine';
import { DuelDataMgr } from '../engine/defs/DuelDataMgr';
import { DuelType, SkillKind } from '../engine/defs/DuelEnums';
import type { Point } from '../engine/defs/rows';
import type { PetData } from '../engine/control/types';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import type { DuelView } from '../DuelView';
import { DuelNodePool } from '../figures/DuelNodePool';
import { SkillAnimView } from '../figures/SkillAnimView';
import { DefPetSkillView, PetSkillView } from '../pvp/PetSkillView';
import { addBlackBgView, addSkillDecView, addScreenVibrate, stopScreenVibrate } from './popUps';

/** Number of casts of one skill that are always shown for each side; of further casts, about half are shown. */
const MANY_FIRST_SKILLS = 5;
const MANY_OTHERS = 20;

/** The casts that are being shown */
export class Casts {
  private _skillArray: SkillAnimView[] = [];
  private _petSkillArray: SkillAnimView[] = [];

  constructor(private readonly screen: DuelView) {}

  /** Shows a cast. Returns null if enough of this kind are shown already; the engine then goes on without a picture. */
  add(
    caster: DuelHeroData,
    target: DuelHeroData,
    eventPos: Point | null,
    petData: PetData | null,
  ): SkillAnimView | null {
    const { screen } = this;
    const skillId = caster._skillId;
    const skill = DuelDataMgr.getSkillRef(skillId);
    const key = `SkillAnimView${caster.getDuelType()}0000${skillId}`;
    const most = skill?.sk === SkillKind.skill1 ? MANY_FIRST_SKILLS : MANY_OTHERS;
    const count = DuelNodePool.view_pool_obj_number.get(key) ?? 0;
    if (screen.destroyed || (count >= most && randomInt(1, 100) > 50)) return null;

    DuelNodePool.add_number(key);
    const { skillTopNode: topNode, skillBottomNode: bottomNode } = screen.nodes.layers;
    const battleMode = screen._battleMode;
    const cast = new SkillAnimView({
      skillId,
      heroObj: caster,
      targetObj: target,
      eventPos,
      topNode,
      bottomNode,
      battleMode,
      petData,
    });
    this.connect(cast);
    const isPet = petData !== null && ((skill?.aaa ?? 0) * 2) % 1 === 0;
    (isPet ? this._petSkillArray : this._skillArray).push(cast);
    if (isPet) void this.addPetView(petData, cast, caster.getDuelType());
    return cast;
  }

  /** Shows a cast that does not come from the engine. */
  run(cast: SkillAnimView): void {
    this.connect(cast);
    this._skillArray.push(cast);
  }

  private connect(cast: SkillAnimView): void {
    const { screen } = this;
    cast.setSkillDecHandler((picture, at) => addSkillDecView(screen, picture, at));
    cast.setNormalVibrateHandler((side) => screen._typeModel.addNormalVibrate(side, 0));
    cast.setScreenVibrateHandler((...shake) => addScreenVibrate(screen, ...shake));
    cast.setStopScreenVibrateHandler(() => stopScreenVibrate(screen));
    cast.setAddBlackBgHandler((frames) => void addBlackBgView(screen, frames));
  }

  /** Shows the pet, which then casts. */
  private async addPetView(pet: PetData, cast: SkillAnimView, side: DuelType): Promise<void> {
    const { screen } = this;
    const veil = addBlackBgView(screen);
    const type = side === DuelType.atkDuel ? PetSkillView : DefPetSkillView;
    const { resultNode } = screen.nodes.layers;
    const view = await SceneMgr.inst.activeEnv?.addEntityToParent(type, pet, screen, resultNode);
    if (view && !screen.destroyed) await view.addSkel();
    if (!view || view.destroyed || cast.isOver()) {
      veil?.removeView();
      if (view && !view.destroyed) view.dispose();
      return;
    }
    if (side === DuelType.defDuel) view.setChangeFlip();
    cast.setPetView(view, veil);
  }

  update(dt: number): void {
    this._skillArray = step(this._skillArray, dt);
  }

  updatePets(dt: number): void {
    this._petSkillArray = step(this._petSkillArray, dt);
  }

  clearSkill(): void {
    const all = [...this._skillArray, ...this._petSkillArray];
    this._skillArray = [];
    this._petSkillArray = [];
    for (const cast of all) cast.stop();
  }
}

/** Advances the casts, from last to first, and returns those that are not over. */
function step(casts: SkillAnimView[], dt: number): SkillAnimView[] {
  if (casts.length === 0) return casts;
  for (const cast of [...casts].reverse()) if (!cast.isOver()) cast.update(dt);
  return casts.filter((cast) => !cast.isOver());
}
