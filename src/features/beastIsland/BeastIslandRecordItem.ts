import { type Button, component, type Label, Prefab, type SceneNode } from '../../engine';
import { DuelPlay } from '../../battle/DuelPlay';
import { Newest } from '../../framework/common/Newest';
import { recoverUseNode } from '../../framework/common/reuse';
import { convertPower } from '../../framework/common/shortNumbers';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { secondToYMD } from '../../framework/common/timeTexts';
import { LoadMgr } from '../../framework/loader/LoadMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { Hero } from '../../items/builders';
import { SelfPitCount, Type } from '../lineup/EmbattleDefine';
import { EmbattleItem } from '../lineup/EmbattleItem';
import { GameModel } from '../../models/GameModel';
import type { UIAvatarComp } from '../../ui/composite/UIAvatarComp';
import type { PlayerIntro } from '../player/ModelPlayerInfo';
import { RankType } from './BeastIslandDefine';
import type { PassRecord } from './ModelBeastIsland';

declare global {
  interface Components {
    BeastIslandRecordItem: BeastIslandRecordItem;
  }
}

/** A recorded victory over a floor: the player, both teams, and replays of both battles. */
@component('BeastIslandRecordItem')
export class BeastIslandRecordItem extends BaseComponent {
  titleLb!: Label;
  playerHead!: UIAvatarComp;
  playerNameLb!: Label;
  playerValueNameLb!: Label;
  playerValueLb!: Label;
  topLayout!: SceneNode;
  botLayout!: SceneNode;
  topBtn!: Button;
  botBtn!: Button;

  private readonly player = new Newest(this);
  private urls: (string | undefined)[] = [];

  override onLoad(): void {
    this.topBtn.node.on('click', this.onClickTopRecord, this);
    this.botBtn.node.on('click', this.onClickBotRecord, this);
  }

  updateView(kind: RankType): void {
    const { pass1st, passpower } = GameModel.inst.MBeastIsland;
    const isFirst = kind === RankType.early;
    const record = isFirst ? pass1st : passpower;
    const textOf = (id: number): string => TextLanguage.getText(id);
    this.titleLb.text = textOf(isFirst ? Strings.s1000013 : Strings.s1000014);
    this.playerValueNameLb.text = textOf(isFirst ? Strings.s1000016 : Strings.s1000053);
    for (const { node } of [this.playerValueLb, this.playerHead, this.playerNameLb])
      node.active = record !== undefined;
    if (!record) return;
    this.playerValueLb.text = isFirst ? secondToYMD(record.tsp) : convertPower(record.power);
    this.urls = record.bat.map(({ baturl }) => baturl);
    [this.topBtn, this.botBtn].forEach((button, at) => (button.interactable = Boolean(this.urls[at])));
    drawTeam(this.topLayout, record.bat[0]);
    drawTeam(this.botLayout, record.bat[1]);
    void this.showPlayer(record.pid);
  }

  /** Shows the player's name and picture, unless the row shows another player before the answer comes. */
  private async showPlayer(pid: number): Promise<void> {
    const { MPInfo } = GameModel.inst;
    const isNewest = this.player.begin();
    const show = (intro?: PlayerIntro): void => {
      this.playerHead.updateData(intro);
      this.playerNameLb.text = intro?.name ?? '';
    };
    show(MPInfo.getPlayerInfo(pid));
    const intro = await MPInfo.getPlayerIntro(pid);
    if (isNewest()) show(intro);
  }

  onClickTopRecord(): void {
    replay(this.urls[0]);
  }

  onClickBotRecord(): void {
    replay(this.urls[1]);
  }
}

const replay = (url?: string): void => void (url && DuelPlay.RePlayDuelUrl(url));

function drawTeam(layout: SceneNode, battle?: PassRecord['bat'][number]): void {
  const draw = (place: SceneNode, slot: number): void => {
    const hero = battle?.heros.find(({ eid }) => eid === battle.teams[slot]);
    const item = place.getComponent(EmbattleItem)!.updateNum(slot);
    item.updateAssetItem(hero && Hero.genCardDetailCustom(hero.id, hero.lv, hero.star));
  };
  recoverUseNode(layout, SelfPitCount[Type.Wheel], draw, () => newPlace(layout, layout.height));
}

/** Adds an empty hero place of this height to a layout; its width keeps the card's proportions. */
export function newPlace(layout: SceneNode, height: number): SceneNode {
  const { embattleItem_prefab } = PathDefine.uiHead.tysys.embattleitem;
  const place = LoadMgr.inst.get(embattleItem_prefab, Prefab)!.instantiate();
  place.setSize((height * place.width) / place.height, height);
  layout.addChild(place);
  return place;
}
