import { ASSET } from '../../base/ASSET';
import { TeamType } from '../../base/Define';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import type { Button, Label, Sprite } from '../../engine';
import { Strings } from '../../framework/common/Strings';
import { TextLanguage } from '../../framework/common/TextLanguage';
import { Utils } from '../../framework/common/Utils';
import type { Entity } from '../../framework/ecs/Entity';
import { canPay } from '../../ui/helpers/Expend';
import { GameMgr } from '../../framework/hub/GameMgr';
import { Global } from '../../framework/hub/Global';
import { genAssetInfo } from '../../items/AssetHelper';
import { Switch } from '../../launcher/Switch';
import { ADType } from '../../launcher/TaUtil';
import { EmbattleHelper } from '../lineup/EmbattleHelper';
import { GameModel } from '../../models/GameModel';
import type { StateView } from '../../ui/display/StateView';
import { bossEntry } from './rules/witRules';

/*
 * The player's two actions against the boss, merging an army and fighting with it, for both screens that offer
 * them.
 */

export interface WitButtons {
  btnBattle: Button;
  /** 0 without a price, 1 with one. */
  btnBattleState: StateView;
  btnBattleText: Label;
  btnBattleIcon: Sprite;
  btnBattleNum: Label;
  btnXiao: Button;
  /** 0 for a merge, 1 for an advertisement that brings a merge. */
  btnState: StateView;
}

export function showFight(buttons: WitButtons, aid: number): void {
  const { MWitBattle } = GameModel.inst;
  const price = MWitBattle.getBattleExpend(aid);
  Global.showInColour(buttons.btnBattle.node, MWitBattle.getHasBattleNum(aid) !== 0);
  buttons.btnBattleText.text = TextLanguage.getText(price === 0 ? Strings.s2220026 : Strings.s2220002);
  buttons.btnBattleState.CurState = price > 0 ? 1 : 0;
  if (price <= 0) return;
  void buttons.btnBattleIcon.url(buttons.btnBattleState, genAssetInfo(ASSET.diamond, 0, price).iconUrl);
  buttons.btnBattleNum.text = Utils.convertCount(price);
}

export function showMerge({ btnState }: WitButtons, aid: number): void {
  btnState.CurState = GameModel.inst.MWitBattle.getMergeNum(aid) === 0 && Switch.isAD ? 1 : 0;
}

/**
 * Opens the line-up for a merge, or an advertisement when no merge is left. `before` is called when the player
 * goes on to the board.
 */
export async function startMerge(aid: number, owner: Entity | null, before?: () => void): Promise<void> {
  const { MWitBattle } = GameModel.inst;
  const cross = MWitBattle.getActionCross(aid);
  if (MWitBattle.getMergeNum(aid) === 0) {
    if (!Switch.isAD) return Global.showTipId(Strings.s2430018);
    if (await Global.showADView(ADType.witBattle))
      await GameMgr.inst.sendMsgToServer(PSC.WitBattleAddComp, { aid, cross });
    return;
  }
  const wave = bossEntry(MWitBattle.getActionData(aid)?.bossId ?? 0)?.ad[0];
  if (!wave) return;
  void EmbattleHelper.inst.openEmbattleMain(owner, {
    sysId: cross === 1 ? SysDefine.S100 : SysDefine.S60,
    ttype: TeamType.Atk,
    defTeam: EmbattleHelper.inst.getTeamByCP3(wave.aq, wave.bb),
    defPower: EmbattleHelper.inst.getTeamPowerByCP3(wave.aq, wave.attribute),
    title: TextLanguage.getText(Strings.s2430004),
    startBtnTxt: TextLanguage.getText(Strings.s7176004),
    onClickStart: () => {
      before?.();
      Global.open(SysDefine.WitBattleXiaoMainEntity, aid);
      return true;
    },
  });
}

/** Fights with the saved army; without one, starts a merge. */
export async function startFight(aid: number, owner: Entity | null, before?: () => void): Promise<void> {
  const { MWitBattle } = GameModel.inst;
  if (MWitBattle.getHasBattleNum(aid) === 0) return Global.showTipId(Strings.s4041381);
  if (!MWitBattle.getActionData(aid)?.power) return startMerge(aid, owner, before);
  if (!canPay([ASSET.diamond, MWitBattle.getBattleExpend(aid)])) return;
  const cross = MWitBattle.getActionCross(aid);
  const answer = GameMgr.inst.sendMsgToServer(PSC.WitBattleChange, { aid, cross });
  before?.();
  await answer;
}
