import { component, type Label, Prefab, type SceneNode } from '../../engine';
import { formats } from '../../framework/common/format';
import { Newest } from '../../framework/common/Newest';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { AssetDefaultComp } from '../../items/AssetDefaultComp';
import { GameModel } from '../../models/GameModel';
import type { PlayerIntro } from '../player/ModelPlayerInfo';
import { PlayerLookParm } from '../player/PlayerLookParm';
import { drawHead } from './drawHead';
import { GodWarCountView } from './GodWarCountView';
import { GodWarDisplayPit } from './GodWarDisplayPit';

declare global {
  interface Components {
    GodWarDisplayView: GodWarDisplayView;
  }
}

const PIT = 'godWarDisplayPit';
/** Size of the first row: the runner-up and the two losers of the semi-finals. */
const FOUR = 3;
const PAUSE = 0.1;
const rankAt = (i: number): number => (i === 0 ? 2 : i < FOUR ? 4 : 8);

@component('GodWarDisplayView')
export class GodWarDisplayView extends GodWarCountView {
  countdownLb!: Label;
  champHead!: AssetDefaultComp;
  champNameLb!: Label;
  fourLb!: Label;
  fourNode!: SceneNode;
  eightLb!: Label;
  eightNode!: SceneNode;

  private others: readonly (PlayerIntro | undefined)[] = [];
  private next = 0;
  private readonly champions = new Newest(this);

  onClickClose(): void {}
  onClickRecord(): void {}
  onClickLike(): void {}

  override onLoad(): void {
    super.onLoad();
    const title = TextLanguage.getText(Strings.s2420038);
    this.fourLb.text = formats(title, 4);
    this.eightLb.text = formats(title, 8);
    this.countTo(this.countdownLb, () => GameModel.inst.MGodWar.nowEndtime);
  }

  async updateChamp(playerId: number, look: PlayerLookParm): Promise<void> {
    const isNewest = this.champions.begin();
    const intro = await GameModel.inst.MPInfo.getPlayerIntro(playerId);
    if (!isNewest()) return;
    this.champHead.node.active = intro !== undefined;
    this.champNameLb.text = intro?.name ?? '';
    if (intro) drawHead(this.champHead, intro, look);
  }

  /** Shows the players one after the other. */
  updateOthers(intros: readonly (PlayerIntro | undefined)[]): void {
    if (intros.length === 0) return;
    this.others = intros;
    this.next = 0;
    this.clearTick(this.showNext, this);
    this.addTickEvent(this.showNext, this, PAUSE);
  }

  private showNext(): void {
    const i = this.next++;
    if (i >= this.others.length) return this.clearTick(this.showNext, this);
    const slot = i < FOUR ? this.fourNode.children[i] : this.eightNode.children[i - FOUR];
    const pit = slot && (slot.find(PIT) ?? addPit(slot));
    pit?.getComponent(GodWarDisplayPit)!.updateView(this.others[i], rankAt(i), PlayerLookParm.GodWar, false);
  }
}

function addPit(slot: SceneNode): SceneNode | null {
  const { godWarDisplayPit_prefab } = PathDefine.uiHead.tysys.sysgodwar;
  const pit = LoadMgr.inst.get(godWarDisplayPit_prefab, Prefab)?.instantiate() ?? null;
  if (!pit) return null;
  pit.name = PIT;
  slot.addChild(pit);
  return pit;
}
