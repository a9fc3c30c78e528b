import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindId, BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import { Tick } from '../../framework/ecs/Tick';
import { GameMgr, type Reply } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import { campTabOf } from './campTabs';
import { closeEggUnion } from './closeEggUnion';
import { EggUnionHelper } from './EggUnionHelper';
import type { EggUnionSelCampView } from './EggUnionSelCampView';

/** Assigns the player to a camp, which spinning reels reveal. */
@BindSys(SysDefine.EggUnionSelCamp)
@BindSys(SysDefine.CrossEggUnionSelCamp)
@regClassNameSign('EggUnionSelCampEntity')
export class EggUnionSelCampEntity extends Entity<EggUnionSelCampView, number> {
  override prefabPath = PathDefine.uiHead.eggUnion.tab.eggUnionSelCamp_prefab;
  override isOcclusion = false;
  /** True from the request until the last reel has stopped. */
  private isBusy = false;
  private started = 0;
  private stopped = 0;

  private get camp(): number {
    return GameModel.inst.MEggUnion.getInfo(this.param)?.camp ?? 0;
  }

  override onInit(): void {
    this.view.onClickConfirm = () => void this.confirm();
    this.view.selRed.setRedFormatName(Red.keys['eggUnionSelCamp{0}'], this.param);
  }

  override onEnter(): void {
    this.show();
  }

  private show(): void {
    const { camp, view } = this;
    view.state.CurState = camp ? 1 : 0;
    if (!camp) return;
    view.campLb.text = TextLanguage.getText(Strings.s3191033) + EggUnionHelper.getCampName(camp);
    for (const reel of view.items) reel.show(camp);
  }

  private async confirm(): Promise<void> {
    if (this.isBusy) return;
    const { camp, param: aid } = this;
    const { MEggUnion } = GameModel.inst;
    this.isBusy = true;
    if (!camp) return void (await MEggUnion.sendChooseCamp(aid));
    await GameMgr.inst.sendMsgToCreater(campTabOf(MEggUnion.isCross(aid), camp), aid);
    this.dispose();
  }

  @BindId(PSC.EggLeagueChooseCamp)
  protected _onCamp({ code }: Reply<PSC.EggLeagueChooseCamp>): void {
    if (code !== 0) return closeEggUnion(this.param, false);
    this.isBusy = true;
    [this.started, this.stopped] = [0, 0];
    Tick.schedule(this, this.startReel, 1);
  }

  /** Starts the next reel; called each second until all of them run. */
  private startReel(): void {
    const { items } = this.view;
    const reel = items[this.started++];
    if (this.started >= items.length) Tick.unschedule(this, this.startReel);
    reel?.run(this.camp, () => {
      if (++this.stopped < items.length) return;
      this.isBusy = false;
      this.show();
    });
  }
}
