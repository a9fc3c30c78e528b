import { Sprite } from '../../engine';
import { Ref } from '../../base/Ref';
import type { PetDisplayRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { SceneMgr } from '../../framework/ecs/SceneMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { SkeletonType, SkeletonView } from '../../ui/skeleton/SkeletonView';
import type { PetData } from '../engine/control/types';
import { DuelTimeScale } from '../engine/defs/DuelDefine';
import type { CastingPet } from '../figures/SkillAnimView';

/** Shows a pet of the attackers that casts, with the name of its skill. */
@regClassNameSign('PetSkillView')
export class PetSkillView extends Entity<EntityView, PetData> implements CastingPet {
  override prefabPath = `${PathDefine.duelPath.head}/duelPetSkillView`;
  override isOcclusion = false;
  override isUnique = false;
  private _petSkeView: SkeletonView | null = null;

  override onInit(): void {
    this.initLabel();
  }

  /** Shows the name of the pet's skill, which is a picture. */
  private initLabel(): void {
    const row = RefDataMgr.inst.getRefDic(Ref.Pet_Skeleton, 'picId')?.get(this.param.petId ?? 0);
    if (!row) return;
    const path = `${PathDefine.uiHead.icon.head}/skill_name/skill_name_pet/${this.nameOf(row)}/spriteFrame`;
    void this.node.find('text')?.getComponent(Sprite)?.url(this, path);
  }

  protected nameOf({ atkPetskill }: PetDisplayRow): string {
    return atkPetskill;
  }

  async addSkel(): Promise<void> {
    if (this.destroyed) return;
    const param = { heroId: this.param.petId, skeType: SkeletonType.pet };
    const env = SceneMgr.inst.activeEnv;
    this._petSkeView =
      (await env?.addEntityToParent(SkeletonView, param, this, this.node.find('petNode'))) ?? null;
  }

  /** Mirrors the pet. */
  setChangeFlip(): void {
    const figure = this._petSkeView;
    figure?.setSkelScale(-figure.getSkelScaleX(), figure.getSkelScaleY());
  }

  setAnimation(track: number, name: string, loop: boolean): void {
    this._petSkeView?.setAnimation(track, name, loop);
    this._petSkeView?.setTimeScale(DuelTimeScale);
  }

  addAnimation(track: number, name: string, loop: boolean): void {
    this._petSkeView?.addAnimation(track, name, loop);
  }
}

/** The same for a pet of the defenders */
@regClassNameSign('DefPetSkillView')
export class DefPetSkillView extends PetSkillView {
  override prefabPath = `${PathDefine.duelPath.head}/duelDefPetSkillView`;

  protected override nameOf({ defPetskill }: PetDisplayRow): string {
    return defPetskill;
  }
}
