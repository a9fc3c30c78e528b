import { RankTid } from '../../../base/RankTid';
import { SysDefine } from '../../../base/SysDefine';
import { type Button, component, type Label, type Sprite } from '../../../engine';
import { format } from '../../../framework/common/format';
import { convertCount } from '../../../framework/common/shortNumbers';
import { EntityView } from '../../../framework/ecs/EntityView';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { GameModel } from '../../../models/GameModel';
import { Red } from '../../../navigation/Red';
import type { RedNodeComp } from '../../../navigation/RedNodeComp';
import { floorOf } from '../../beastIsland/rules/floors';
import type { UIAvatarComp } from '../../../ui/composite/UIAvatarComp';
import { StateView } from '../../../ui/display/StateView';
import type { HallCard } from './RankMainCityEntity';

declare global {
  interface Components {
    'Rank/UIRankCityItem': UIRankCityItem;
  }
}

const { img } = PathDefine.uiHead.rank;
const { R1, R3, R5, R8, R9, R10, R20 } = RankTid;

/** For each ranking, the picture of its name and, for some, a background; the others keep the card's own. */
const LOOKS: Readonly<Record<number, { title: string; ground?: string }>> = {
  [R8]: { title: img.phb_fonts_01_png.spriteFrame, ground: img.phb_img_01_png.spriteFrame },
  [R10]: { title: img.phb_fonts_02_png.spriteFrame, ground: img.phb_img_02_png.spriteFrame },
  [R9]: { title: img.phb_fonts_03_png.spriteFrame, ground: img.phb_img_03_png.spriteFrame },
  [R1]: { title: img.phb_fonts_04_png.spriteFrame },
  [R3]: { title: img.phb_fonts_08_png.spriteFrame },
  [R5]: { title: img.phb_fonts_05_png.spriteFrame },
  [R20]: { title: img.phb_fonts_07_png.spriteFrame },
};

/** A card of the hall: a ranking with its first player. */
@component('Rank/UIRankCityItem')
export class UIRankCityItem extends EntityView {
  bgSp!: Sprite;
  titleSp!: Sprite;
  playName!: Label;
  /** The first player's value, such as his power or level. */
  num!: Label;
  head!: UIAvatarComp;
  btn!: Button;
  icon!: Sprite;
  redcom!: RedNodeComp;
  /** 1 while the ranking is empty. A card without this state is hidden then. */
  stateView: StateView | null = null;

  /** The ranking that a tap opens; null when it is empty. */
  private rankTid: RankTid | null = null;

  override onLoad(): void {
    this.btn.node.on('click', this.open, this);
  }

  /** Shows which ranking this is, before its first player is known, and also if there is none. */
  async showTitle(rankTid: RankTid): Promise<void> {
    this.rankTid = rankTid;
    const look = LOOKS[rankTid];
    if (look?.ground) void this.bgSp.url(this, look.ground);
    await this.titleSp.url(this, look?.title);
    if (this.valid) this.titleSp.node.active = true;
  }

  updateData(card: HallCard | null): void {
    this.rankTid = card?.rankTid ?? null;
    if (this.stateView) this.stateView.CurState = card ? 0 : 1;
    else this.node.active = card !== null;
    if (card === null) return;
    const { rankTid, playData, rankData } = card;
    this.redcom.setRedFormatName(Red.keys['rankRewardSys{0}'], rankTid);
    this.playName.text = playData?.name ?? '';
    this.head.updateData(playData);
    const { MRank } = GameModel.inst;
    this.num.text = format(MRank.getRandDesInfo(rankTid), valueText(rankTid, rankData.v1));
    this.icon.node.active = MRank.isHasIcon(rankTid);
    if (this.icon.node.active) void this.icon.url(this, MRank.getUrl(rankTid));
  }

  private open(): void {
    if (this.rankTid !== null) Global.open(SysDefine.RankTabMainEntity, this.rankTid);
  }
}

function valueText(rankTid: RankTid, value: number): string {
  if (rankTid === R20) return floorOf(value)?.name ?? '';
  return rankTid === R3 || rankTid === R5 ? convertCount(value) : String(value);
}
