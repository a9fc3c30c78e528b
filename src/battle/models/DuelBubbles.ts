import { randomInt } from '../../engine';
import { Ref } from '../../base/Ref';
import type { DialogueRow } from '../../base/tables';
import { RefDataMgr } from '../../config/RefDataMgr';
import { DuelAssistHeroDialog } from '../banners/DuelAssistHeroDialog';
import type { DuelView } from '../DuelView';
import { DuelType } from '../engine/defs/DuelEnums';
import type { DuelHeroData } from '../engine/unit/DuelHeroData';
import { figureOf } from '../view/figureOf';

/** When a row of the table may be said */
enum Moment {
  start = 1,
  /** A side has few units left. */
  fewLeft = 2,
  any = 3,
}

const RANK: Readonly<Record<number, number>> = { [Moment.start]: 3, [Moment.fewLeft]: 2, [Moment.any]: 1 };
/** The first entry of a line that the other side says */
const ANSWER = 1;

type Units = Readonly<Record<DuelType, readonly DuelHeroData[]>>;

const pick = <T>(list: readonly T[]): T | undefined => list[randomInt(0, list.length)];

/** What the fighters say during a fight: one bubble at a time, and no row twice */
export class DuelBubbles {
  private readonly _bubbleCfg: DialogueRow[];
  private isSpeaking = false;

  constructor(
    private readonly screen: DuelView,
    private readonly units: () => Units,
  ) {
    this._bubbleCfg = [...(RefDataMgr.inst.getRefData(Ref.dialogue) ?? [])];
  }

  /** Called once a second; `second` starts at 1. */
  tick(second: number): void {
    if (this.isSpeaking) return;
    const row = pick(this.candidates(second));
    if (!row) return;
    this._bubbleCfg.splice(this._bubbleCfg.indexOf(row), 1);
    this.isSpeaking = true;
    this.speak(row, 0);
  }

  /** The suitable rows with the highest rank. If there are rows for this very pass, only those count. */
  private candidates(second: number): DialogueRow[] {
    const { battleType, customData } = this.screen;
    const ofBattle = this._bubbleCfg.filter(({ systemId }) => systemId.includes(battleType));
    const ofPass = ofBattle.filter(({ chapterId }) => chapterId !== 0 && chapterId === customData);
    const rows = ofPass.length > 0 ? ofPass : ofBattle.filter(({ chapterId }) => chapterId === 0);
    let fitting: DialogueRow[] = [];
    let best = 0;
    for (const row of rows.toReversed()) {
      const rank = RANK[row.target] ?? 0;
      if (rank < best || !this.fits(row, second)) continue;
      if (rank > best) fitting = [];
      best = rank;
      fitting.push(row);
      // If a pass has several rows for its last units, those that come last in the table are said first.
      if (rows === ofPass && row.target === Moment.fewLeft) break;
    }
    return fitting;
  }

  private fits({ target, vsAB, targetNum }: DialogueRow, second: number): boolean {
    if (target === Moment.start) return second === 1;
    if (target !== Moment.fewLeft) return target === Moment.any;
    return this.units()[vsAB === 1 ? DuelType.atkDuel : DuelType.defDuel].length <= targetNum;
  }

  private speak(row: DialogueRow, line: number): void {
    const text = row.dialogueA[line];
    const isAnswer = text?.[0] === ANSWER;
    const side = (row.vsAB === 1) === isAnswer ? DuelType.defDuel : DuelType.atkDuel;
    const speaker = pick(this.units()[side]);
    if (!text || !speaker || this.screen.destroyed) {
      this.isSpeaking = false;
      return;
    }
    const figure = figureOf(speaker);
    const node = this.screen.nodes.layers.skillPicNode;
    const bubble = DuelAssistHeroDialog.create(isAnswer ? text[1]! : text[0], node, side, () => {
      figure?.setBubbleView(null);
      this.speak(row, line + 1);
    });
    figure?.setBubbleView(bubble);
    figure?.updateBubbleView();
  }
}
