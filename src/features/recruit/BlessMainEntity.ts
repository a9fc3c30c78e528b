import { Prefab } from '../../engine';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { Message } from '../../framework/ecs/Message';
import { HelperManager } from '../../ui/helpers/HelperManager';
import { type Reply } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { showAfterAnswer } from '../../models/showAfterAnswer';
import type { BlessMainUI } from './BlessMainUI';
import type { RecruitResultParam } from './RecruitDefine';

/** A hero of a country that the player chooses. */
@BindSys(SysDefine.S93)
@regClassNameSign('BlessMainEntity')
export class BlessMainEntity extends Entity<BlessMainUI> {
  override prefabPath = PathDefine.uiHead.bless.blessMain_prefab;
  override isOcclusion = false;
  private _id = 1;
  private _maxTime?: number;

  override onLoadBefore(): void {
    this.addResInfo(PathDefine.uiCommon.costItem_prefab, Prefab);
    showAfterAnswer(this, PSC.recruitInfo);
  }

  override onInit(): void {
    this.view.onDraw = (times) => GameModel.inst.MRecruit.sendBless(this._id, times);
  }

  override onEnable(): void {
    this.showLimit();
    this.showCosts();
  }

  override onEnter(): void {
    const rows = HelperManager.Recruit.Bless.getBlessRaw() ?? [];
    this.view.onPick = (index) => {
      this._id = rows[index].id;
      this.showCosts();
    };
    this.view.initItems(rows);
  }

  private showLimit(): void {
    this._maxTime ??= HelperManager.Recruit.Bless.getBlessTimeMax(this._id);
    const used = GameModel.inst.MRecruit.getBlessUseTime();
    this.view.limitLb.text = `${TextLanguage.getText(Strings.s3080037)}${used}/${this._maxTime}`;
  }

  private showCosts(): void {
    const row = HelperManager.Recruit.Bless.getBlessRawById(this._id);
    if (row) this.view.showCosts(row.cost, row.ten_cost);
  }

  /** Shows the heroes drawn, even if a reward hides this screen meanwhile. */
  @BindId(PSC.recruitHero)
  protected _onHeroes({ code, sMsg }: Reply<PSC.recruitHero>): void {
    if (code !== 0 || !sMsg) return;
    if (sMsg.data && !HelperManager.Recruit.Bless.getBlessRawById(sMsg.data.rcid)) return;
    GameModel.inst.MRecruit.updateRed();
    GameModel.inst.MRecruit.updateBlessRed();
    this.showLimit();
    this.showCosts();
    const param: RecruitResultParam = {
      sysId: SysDefine.S17,
      reward: sMsg.heroes,
      // Meanwhile the player may have chosen another country.
      rcid: sMsg.data?.rcid ?? this._id,
      showChickenGifts: true,
    };
    Global.open(SysDefine.RecruitResultEntity, param);
  }

  @BindId(PSC.recruitInfo)
  protected _onInfo({ code }: Message): void {
    if (code === 0) this.showLimit();
  }
}
