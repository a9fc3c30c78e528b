import { Ref } from '../../base/Ref';
import { RefData } from '../../base/RefData';
import type { GuideRow, PlotRow } from '../../base/tables/guide';
import { GuideEvent, GuideEventId } from '../../framework/hub/GuideEvent';
import { GameModel } from '../../models/GameModel';
import { Later } from './behavior/BActions';
import { type IdLinkTree, parseIdLink } from './behavior/BehaviorTool';
import { GuideDefine, type IdMsg, IDType } from './GuideDefine';
import { GuideStep } from './GuideStep';
import { makeGuideIf, makeGuideType } from './MakeGuideType';
import { gpbTree, type Tree as PlotTree } from './plot/GpbTree';
import { Jump, reportGuide } from './reportGuide';
import { pauseDuel } from './steps/GBTool';
import { gbTree, type Tree } from './steps/GBTree';

const guideRow = (id: number): GuideRow | undefined => RefData.getRefDic(Ref.Guide, 'Id')?.get(id);
const plotRow = (id: number): PlotRow | undefined => RefData.getRefDic(Ref.Plot, 'Id')?.get(id);

/** The node and the event by which a dialogue receives taps. */
const TAPS = { nodeUrls: ['guidePlot', 'clickAny'], eventType: 'touch-end' } as const;
/** Seconds until a line is followed by the next one without a tap. */
const READING = 5;

/** Builds scripts from the tutorial's rows. A global on the page, so that developers can try single rows. */
export const GuideTreeBuilder = {
  /** A script with the remaining steps of all chains, which run side by side. */
  buildGuideTree(): Tree {
    const { MGuide } = GameModel.inst;
    const chains = MGuide.ridLinks.map((link) =>
      buildChain([link.type, link.id], MGuide.cropRidTreeLink(link)),
    );
    return gbTree('guideTree').parallelAll(...chains);
  },

  /** A script for a single step outside the chains of the tables. */
  buildSingleGbTree(root: IdMsg, row: GuideRow): Tree {
    const tree = gbTree(`1-${row.Id}`);
    new GuideStep(row, root, tree).appendTo(tree);
    return tree;
  },

  /** For developers: runs one row at once. */
  TEST_RUN_SIGNLE(type: number, id: number): Promise<void> | undefined {
    const root = GuideDefine.any_ridmsg;
    if (type === IDType.Plot) {
      const plot = plotRow(id);
      return plot && buildPlot(root, plot).run();
    }
    const row = guideRow(id);
    const atOnce = row && { ...row, trigger: 0, trigger_stop: undefined, fguide: [] };
    return atOnce && GuideTreeBuilder.buildSingleGbTree(root, atOnce).run();
  },

  /** For developers: runs a chain from a row on, regardless of the player's progress. */
  TEST_RUN_CHAIN([type, id]: IdMsg): Promise<void> {
    return buildChain([type, id], parseIdLink(GameModel.inst.MGuide.allIdLinks, type, id)).run();
  },
};

function buildChain(root: IdMsg, start: IdLinkTree): Tree {
  const chain = gbTree(root.join('-'));
  return chain.sequence(buildRow(root, start, chain));
}

/** A row and all rows after it; an empty script if the row is missing. */
function buildRow(root: IdMsg, { type, id, nests, isPassed }: IdLinkTree, chain: Tree): Tree {
  const tree = gbTree(`${type}-${id}`);
  const guide = type === IDType.Guide ? guideRow(id) : undefined;
  const plot = type === IDType.Plot ? plotRow(id) : undefined;
  if (!guide && !plot) return tree;
  if (guide && !isPassed) new GuideStep(guide, root, chain).appendTo(tree);
  if (plot && !isPassed) tree.sequence(buildPlot(root, plot));
  const later = nests.slice(0, 2).map((nest) => new Later(() => buildRow(root, nest, chain)));
  const [first = null, second = null] = later;
  makeGuideIf((guide ?? plot)!.ifFun, tree, first, second);
  return tree;
}

/**
 * A story: its lines appear one after the other while the game cannot be touched. It counts as told once its last line
 * is written: who logs in again before hears it from the start.
 */
function buildPlot(root: IdMsg, { Id, type, pam, plot, ato }: PlotRow): PlotTree {
  const label = `2-${Id}`;
  const tree = gpbTree(label);
  makeGuideType(Id, type, pam, tree);
  tree.touchSwallowShow([], [], nothing, nothing).plotShow();
  plot.forEach((line, i) => {
    const isLast = i === plot.length - 1;
    const state = isLast ? 1 : 0;
    const report = (jump: Jump) => (): void => reportGuide(`${Id}#${i}`, state, jump);
    const tapped = gpbTree(label).anyKey(TAPS).call(report(Jump.Done));
    const seconds = typeof line[7] === 'number' ? READING : 0;
    const timed = ato === 0 ? null : gpbTree(label).waitSecond(seconds).call(report(Jump.Timed));
    tree.plotSpeak(line);
    if (isLast) tree.call(() => GameModel.inst.MGuide.sendSaveCurGuide(root, IDType.Plot, Id));
    tree.parallelAny(tapped, timed);
  });
  return tree
    .plotClose()
    .waitSecond(0.2)
    .touchSwallowClose()
    .call(() => {
      GuideEvent.inst.emit(GuideEventId.GuideIdChange);
      pauseDuel(true);
    });
}

function nothing(): void {}
