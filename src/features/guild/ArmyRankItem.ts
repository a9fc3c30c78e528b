import { component, type Label } from '../../engine';
import { format } from '../../framework/common/format';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import { PathDefine } from '../../framework/loader/PathDefine';
import type { Rec } from '../../net/schema/fields';
import { UtilUI } from '../../ui/composite/UtilUI';
import type { SpriteLoader } from '../../ui/display/SpriteLoader';
import type { StateView } from '../../ui/display/StateView';
import { placeText } from '../../ui/helpers/Rank';
import { ArmyHelper } from './ArmyHelper';
import type { ArmyIntro } from './ModelArmy';

declare global {
  interface Components {
    ArmyRankItem: ArmyRankItem;
  }
}

const MEDALS = 3;

/** A guild in the ranking of guilds. */
@component('ArmyRankItem')
export class ArmyRankItem extends BaseComponent {
  /** Medals for the first three places, then a number. */
  rankState!: StateView;
  rankLb!: Label;
  flagSp!: SpriteLoader;
  nameLb!: Label;
  memberLb!: Label;
  memberMaxLb!: Label;
  lvLb!: Label;
  bossLb!: Label;

  updateView(
    { rank, v1 }: Rec<'RankRecord'>,
    { name, flag, lv, member }: ArmyIntro,
    leader: Rec<'PlayerIntro'> | undefined,
  ): void {
    this.rankState.CurState = rank > 0 && rank <= MEDALS ? rank - 1 : MEDALS;
    this.rankLb.text = placeText(rank);
    void this.flagSp.url(this, format(PathDefine.armyFlagIcon, flag));
    this.nameLb.text = UtilUI.getPlayerName({ name, snAddr: leader?.snAddr ?? null });
    this.memberLb.text = String(member);
    this.memberMaxLb.text = `/${ArmyHelper.getMaxMember(lv)}`;
    this.lvLb.text = String(lv);
    this.bossLb.text = String(v1);
  }
}
