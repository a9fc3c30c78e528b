import { EggLeagueCamp } from '../../base/Define';
import { SysDefine } from '../../base/SysDefine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { BindSys, getBindSysCtor } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import type { Entity } from '../../framework/ecs/Entity';
import { regInterfaceSign } from '../../framework/ecs/interfaceSigns';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { PathDefine } from '../../framework/loader/PathDefine';
import { GameModel } from '../../models/GameModel';
import { Red } from '../../navigation/Red';
import { TabBoxEntity } from '../../ui/composite/TabBoxEntity';
import { campTabOf } from './campTabs';
import { closeEggUnion } from './closeEggUnion';
import type { CampParam } from './EggUnionDefine';
import { EggUnionHelper } from './EggUnionHelper';
import type { EggUnionMainTabView } from './EggUnionMainTabView';

const { Chicken, Egg } = EggLeagueCamp;
const CAMPS = new Map<number, EggLeagueCamp>([
  [SysDefine.EggUnionEggCamp, Egg],
  [SysDefine.CrossEggUnionEggCamp, Egg],
  [SysDefine.EggUnionChickenCamp, Chicken],
  [SysDefine.CrossEggUnionChickenCamp, Chicken],
]);

/** The tabs of both camps; the player's own camp opens first. */
@BindSys(SysDefine.EggUnionMainTab, [SysDefine.EggUnionEggCamp, SysDefine.EggUnionChickenCamp])
@BindSys(SysDefine.CrossEggUnionMainTab, [SysDefine.CrossEggUnionEggCamp, SysDefine.CrossEggUnionChickenCamp])
@regClassNameSign('EggUnionMainTabEntity')
@regInterfaceSign('IS_ISysIdTabEntity')
export class EggUnionMainTabEntity extends TabBoxEntity<EggUnionMainTabView, number> {
  override prefabPath = PathDefine.uiHead.eggUnion.eggUnionMainTab_prefab;
  override isOcclusion = false;
  childSysIds?: number[];

  static override genDefaultParam(): number | undefined {
    return GameModel.inst.MEggUnion.getAllOpenAids()[0];
  }

  override onInit(): void {
    const { view, param: aid } = this;
    const { MEggUnion } = GameModel.inst;
    const isCross = MEggUnion.isCross(aid);
    const open = (camp: EggLeagueCamp) => (): false => {
      void GameMgr.inst.sendMsgToCreaterWithFrom(this, campTabOf(isCross, camp), aid);
      // False: the button shall not mark itself as selected, the opened tab does that.
      return false;
    };
    view.eggBtn.onClickEvent = open(Egg);
    view.chickenBtn.onClickEvent = open(Chicken);
    view.raffleRed.setRedFormatName(Red.keys['eggUnionRaffle{0}'], aid);
    view.onClickBack = () => closeEggUnion(aid, false);
    const raffle = isCross ? SysDefine.CrossEggUnionRaffle : SysDefine.EggUnionRaffle;
    view.onClickRaffle = () => Global.open(raffle, aid);
    const own = MEggUnion.getInfo(aid)?.camp;
    if (!own) return;
    for (const [button, camp] of [
      [view.eggBtn, Egg],
      [view.chickenBtn, Chicken],
    ] as const) {
      const side = TextLanguage.getText(camp === own ? Strings.s3191057 : Strings.s3191058);
      button.setBtnText(`${EggUnionHelper.getCampName(camp)}\n${side}`);
    }
  }

  getDefaultSwitchSysId(): number {
    const { MEggUnion } = GameModel.inst;
    return campTabOf(MEggUnion.isCross(this.param), MEggUnion.getInfo(this.param)?.camp);
  }

  switchTabBySysId(sysId: number, param?: unknown): Promise<Entity | null> {
    const camp = CAMPS.get(sysId);
    this.view.eggBtn.selected = camp === Egg;
    this.view.chickenBtn.selected = camp === Chicken;
    const ofCamp: CampParam | undefined = camp && { aid: this.param, camp };
    return this.switchTab(getBindSysCtor(sysId), ofCamp ?? param, this.view.tabNode);
  }
}
