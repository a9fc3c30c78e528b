import { Prefab, type SceneNode } from '../../engine';
import { EntityView } from '../../framework/ecs/EntityView';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GodWarPit, type LineType } from './GodWarPit';

/**
 * Describes the slots from index `from` on: the line to the players who fight for the place (null for none),
 * and whether only that line is shown.
 */
export type PitRow = readonly [from: number, line: LineType | null, isHidden?: boolean];

/** One part of a bracket. */
export abstract class GodWarBracketView extends EntityView {
  /** Parent of the slots. In a slot named "bot_pit", the players who fight for the place stand below it. */
  map!: SceneNode;
  lineGuessClickCb: (pos: number) => void = () => {};
  lineRecordClickCb: (pos: number) => void = () => {};

  /** One entry for each round, the last round first. */
  protected abstract readonly rows: readonly PitRow[];
  private pits: (GodWarPit | null)[] = [];

  override onLoad(): void {
    const prefab = LoadMgr.inst.get(PathDefine.uiHead.tysys.sysgodwar.godWarPit_prefab, Prefab);
    this.pits = this.map.children.map((slot, i) => (prefab ? this.addPit(slot, i, prefab) : null));
  }

  eachPit(draw: (pit: GodWarPit, i: number) => void): void {
    this.pits.forEach((pit, i) => pit && draw(pit, i));
  }

  private addPit(slot: SceneNode, i: number, prefab: Prefab): GodWarPit {
    const node = prefab.instantiate();
    slot.addChild(node);
    const pit = node.getComponent(GodWarPit)!;
    const [, line, isHidden = false] = this.rows.findLast(([from]) => i >= from)!;
    pit.setDir(slot.name !== 'bot_pit');
    if (line !== null) pit.setLine(line);
    pit.setHide(isHidden);
    return pit
      .setLineGuessClickCb((pos) => this.lineGuessClickCb(pos))
      .setLineRecordClickCb((pos) => this.lineRecordClickCb(pos));
  }
}
