import { SECOND_MS } from '../../../base/durations';
import { type Button, clock, Color, component, Label, type SceneNode, Sprite } from '../../../engine';
import { pCardType } from '../../../base/Define';
import { copyFirst, recoverUseNode } from '../../../framework/common/reuse';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import { setLabel } from '../../../framework/common/setLabel';
import { BaseComponent } from '../../../framework/ecs/BaseComponent';
import { secondToDH } from '../../../framework/common/timeTexts';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { GameModel } from '../../../models/GameModel';
import { secondsNow } from '../../../models/serverClock';
import type { SpriteLoader } from '../../../ui/display/SpriteLoader';
import { StateView } from '../../../ui/display/StateView';
import { ChargeHelper } from '../ChargeHelper';

declare global {
  interface Components {
    PCardItem: PCardItem;
  }
}

const RUNNING = '#4FFA3F';
const NOT_BOUGHT = '#FF5F54';

/** Fills a cell with a reward that the card gives at once. */
export interface NowReward {
  setIcon(path: string): NowReward;
  setNum(num: number): NowReward;
}

/** A privilege card with its price. */
@component('PCardItem')
export class PCardItem extends BaseComponent {
  typeState!: StateView;
  cdLb!: Label;
  totalRewardLb!: Label;
  dailyCollectLb!: Label;
  dailyRewardSp!: SpriteLoader;
  dailyRewardLb!: Label;
  nowRewardLayout!: SceneNode;
  priceLb!: Label;
  buyBtn!: Button;

  nowRewardRenderer: (index: number, cell: NowReward) => void = () => {};
  clickBuy: () => void = () => {};

  private end = 0;
  private timer?: ReturnType<typeof clock.every>;

  override onLoad(): void {
    this.buyBtn.node.on('click', () => this.clickBuy());
  }

  override onDestroy(): void {
    this.timer?.stop();
    super.onDestroy();
  }

  setPCardType(type: pCardType): this {
    this.typeState.CurState = type === pCardType.Day7 ? 0 : 1;
    return this;
  }

  /** Sets when the card runs out, in seconds of the server's time; 0 when the player never had the card. */
  setOutTime(end: number): this {
    this.cdLb.color = Color.parse(end ? RUNNING : NOT_BOUGHT);
    this.end = end;
    this.timer?.stop();
    if (end) this.timer = clock.every(SECOND_MS, () => this.tick());
    this.tick();
    return this;
  }

  private tick(): void {
    const left = this.end - secondsNow();
    if (left < 0) this.timer?.stop();
    this.cdLb.text = left < 0 ? TextLanguage.getText(Strings.s2400022) : secondToDH(left);
  }

  setNowRewards(count: number): this {
    const draw = (node: SceneNode, i: number): void => {
      const cell: NowReward = {
        setIcon: (path) => {
          void node.find('icon')?.getComponent(Sprite)?.url(this, path);
          return cell;
        },
        setNum: (num) => {
          setLabel(node, 'num', num);
          return cell;
        },
      };
      this.nowRewardRenderer(i, cell);
    };
    recoverUseNode(this.nowRewardLayout, count, draw, copyFirst(this.nowRewardLayout));
    return this;
  }

  setTotalReward(total: number): this {
    this.totalRewardLb.text = String(total);
    return this;
  }

  setExtraTqs(times: number): this {
    this.dailyCollectLb.text = TextLanguage.getText(Strings.s2400020, times);
    return this;
  }

  setDailyRward({ iconUrl, num }: AssetInfo): this {
    void this.dailyRewardSp.url(this, iconUrl);
    this.dailyRewardLb.text = String(num);
    return this;
  }

  setPrice(type: pCardType, chargeId: number): this {
    this.node.getComponent(StateView)!.CurState = GameModel.inst.MCharge.isFirstPCard(type) ? 1 : 0;
    this.priceLb.text = ChargeHelper.getPayText(chargeId);
    return this;
  }
}
