import { PSC } from '../../base/PSC';
import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import { BindId } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { BaseModel } from '../../models/BaseModel';
import * as BehaviorTool from './behavior/BehaviorTool';
import type { IdLink, IdLinkTree } from './behavior/BehaviorTool';
import { DONE, type IdMsg, IDType, SWITCHED_OFF } from './GuideDefine';
import { GuideMgr } from './GuideMgr';
import { GuideFingerEntity } from './screens/GuideFingerEntity';
import { isGuideScreenOpen } from './screens/openGuideScreen';

const { idToStr } = BehaviorTool;
const DONE_TEXT = idToStr(...DONE);

/**
 * The chains of the tutorial and the player's progress. Rows lead to each other by `nestId`; a row that no
 * other leads to is the root of a chain. The step that began last is saved.
 */
@regClassNameSign('ModelGuide')
export class ModelGuide extends BaseModel {
  allIdLinks: IdLink[] = [];
  ridLinks: IdLinkTree[] = [];
  /** First row of the running lesson; null if none runs. Only one runs at a time. */
  lesson: number | null = null;
  /** Whether a banner has shown since the login: then that of an event waits for the next one. */
  hasAnnounced = false;
  /** For each root: the step that began last, or the mark of a finished chain. */
  private readonly progress = new Map<string, string>();

  /** Whether all chains have ended, or the tutorial is switched off. */
  get finish(): boolean {
    return GuideMgr.inst.finish;
  }

  /** Whether a hand shows the player what to tap. */
  get isPointing(): boolean {
    return isGuideScreenOpen(GuideFingerEntity);
  }

  @BindId(PSC.PlayerOnline)
  protected _onPlayerOnline({ sMsg }: Reply<PSC.PlayerOnline>): void {
    // After a broken line, the server may not have the client's latest progress yet.
    for (const [root, { value }] of Object.entries(sMsg?.intro?.guide?.map ?? {}))
      if (!this.progress.has(root)) this.progress.set(root, value);
  }

  /** Builds the chains from the tables; called at each start of the tutorial. */
  initIds(): void {
    this.lesson = null;
    this.hasAnnounced = false;
    const guides = [...(RefData.getRefDic(Ref.Guide, 'Id')?.values() ?? [])];
    const plots = [...(RefData.getRefDic(Ref.Plot, 'Id')?.values() ?? [])];
    const link = (type: IDType, row: { Id: number; nestId?: IdMsg[] }): IdLink => ({
      type,
      id: row.Id,
      nestId: row.nestId ?? [],
    });
    this.allIdLinks = [
      ...guides.filter(({ trigger }) => trigger !== SWITCHED_OFF).map((row) => link(IDType.Guide, row)),
      ...plots.filter(({ type }) => type !== SWITCHED_OFF).map((row) => link(IDType.Plot, row)),
    ];
    const led = new Set(this.allIdLinks.flatMap(({ nestId }) => nestId.map((next) => idToStr(...next))));
    this.ridLinks = this.allIdLinks
      .filter(({ type, id }) => !led.has(idToStr(type, id)))
      .map(({ type, id }) => BehaviorTool.parseIdLink(this.allIdLinks, type, id));
  }

  /** [type, id] of the step that began last in the root's chain; empty if none has begun. */
  getGuideCurIdMsg(type: number, id: number): (number | string)[] {
    return BehaviorTool.parseStrId(this.progress.get(idToStr(type, id)) ?? '');
  }

  /** Whether a step of the root's chain has begun. */
  isRuned(root: IdMsg, type: number, id: number): boolean {
    const saved = this.progress.get(idToStr(...root));
    if (saved === undefined) return false;
    if (saved === DONE_TEXT) return true;
    let [isMet, isSavedMet] = [false, false];
    BehaviorTool.walkLink(BehaviorTool.parseIdLink(this.allIdLinks, ...root), (link) => {
      isMet ||= link.type === type && link.id === id;
      isSavedMet = idToStr(link.type, link.id) === saved;
      return !isSavedMet;
    });
    return isMet && isSavedMet;
  }

  /** The rest of a chain after a new login; `skip` and `repeat` of the last step say where it continues. */
  cropRidTreeLink(root: IdLinkTree): IdLinkTree {
    const key = idToStr(root.type, root.id);
    const saved = this.progress.get(key);
    if (saved === undefined) return root;
    const ended = { ...root, nests: [], isPassed: true };
    if (saved === DONE_TEXT && rowOf(root.type, root.id)?.repeat !== 1) return ended;

    const [type, id] = BehaviorTool.parseStrId(saved).map(Number) as [number, number];
    const step = rowOf(type, id);
    if (!step || step.repeat === 1) return root;
    const [skipType, skipId] = step.skip ?? [];
    if (skipType === 0) return ended;
    if (skipType === undefined) {
      const found = BehaviorTool.getFromLink(root, type, id);
      return found ? { ...found, isPassed: true } : root;
    }
    const found = BehaviorTool.getFromLink(root, skipType, skipId!);
    const before = found && BehaviorTool.getPreLink(root, [skipType, skipId!]);
    if (!before) return root;
    this.progress.set(key, idToStr(before.type, before.id));
    return found;
  }

  sendSaveCurGuide(root: IdMsg, type: number, id: number): void {
    this.save(root, idToStr(type, id));
  }

  /** Saves a chain's progress; `DONE` as `step` marks the chain as finished. */
  sendSaveRootGuide(root: IdMsg, step: IdMsg): void {
    if (root[1] === this.lesson) this.lesson = null;
    this.save(root, idToStr(...step));
  }

  private save(root: IdMsg, id: string): void {
    const rid = idToStr(...root);
    this.progress.set(rid, id);
    void GameMgr.inst.sendMsgToServer(PSC.SaveGuide, { rid, id });
  }
}

function rowOf(type: number, id: number) {
  if (type === IDType.Guide) return RefData.getRefDic(Ref.Guide, 'Id')?.get(id);
  return type === IDType.Plot ? RefData.getRefDic(Ref.Plot, 'Id')?.get(id) : undefined;
}
