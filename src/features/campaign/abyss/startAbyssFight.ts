import { ASSET } from '../../../base/ASSET';
import { TeamType } from '../../../base/Define';
import { ItemSubType } from '../../../base/ItemDefine';
import { SysDefine } from '../../../base/SysDefine';
import type { PassId } from '../../../base/tables';
import { DuelView } from '../../../battle/DuelView';
import { openFight } from '../../../battle/openPassFight';
import { Strings } from '../../../framework/common/Strings';
import { TextLanguage } from '../../../framework/common/TextLanguage';
import type { Entity } from '../../../framework/ecs/Entity';
import { Global } from '../../../framework/hub/Global';
import { AssetHelp } from '../../../items/AssetHelper';
import { Switch } from '../../../launcher/Switch';
import { ADType } from '../../../launcher/TaUtil';
import { MainMode } from '../../lineup/EmbattleDefine';
import { EmbattleHelper } from '../../lineup/EmbattleHelper';
import { GameModel } from '../../../models/GameModel';
import { MLineHelper } from '../MLineHelper';
import { ABYSS_PassDivisor } from './abyssIds';

interface Start {
  /** The screen below which the formation opens. */
  owner?: Entity;
  /** Whether to skip an advertisement without asking, if the player's VIP level allows that. */
  usesSkips?: boolean;
  /** Called after the payment, right before the board is requested. */
  onPaid?: () => void;
}

/** Starts a battle of the abyss: the ready screen, then a ticket or an advertisement, then the board. */
export function startAbyssFight(passId: PassId, { owner, usesSkips = true, onPaid }: Start = {}) {
  const start = async (): Promise<void> => {
    if (DuelView.isOpen) return;
    const fare = await payFare(passId, usesSkips);
    if (fare === null) return;
    onPaid?.();
    const { code, sMsg } = await GameModel.inst.MAbyss.requestSeeds(passId, fare === Fare.advertisement);
    if (code === 0 && sMsg) await openFight(MLineHelper.getAbyssDuelParmas(passId, sMsg.seeds));
  };
  return EmbattleHelper.inst.openAbyssDuel(passId, () => openLineup(passId, owner), start);
}

function openLineup(passId: PassId, owner?: Entity): void {
  const wave = MLineHelper.getAbyssBattleCfg(passId)?.ad[0];
  if (!wave) return;
  const helper = EmbattleHelper.inst;
  void helper.openEmbattleMain(owner, {
    mode: MainMode.Edit,
    sysId: SysDefine.S30,
    ttype: TeamType.Atk,
    defTeam: helper.getTeamByCP3(wave.aq, wave.bb, wave.star),
    title: GameModel.inst.MAbyss.getPassIdTitle(passId % ABYSS_PassDivisor),
    defPower: helper.getTeamPowerByCP3(wave.aq, wave.attribute),
  });
}

enum Fare {
  ticket,
  advertisement,
}

/** Null when the player cannot or does not want to pay. */
async function payFare(passId: PassId, usesSkips: boolean): Promise<Fare | null> {
  const { MAbyss, MRole, MVip } = GameModel.inst;
  if (MAbyss.isPaid(passId) || MAbyss.getTicketCount() >= 1) return Fare.ticket;
  if (!Switch.isAD) {
    Global.showTipId(Strings.s4040002);
    return null;
  }
  const isFree =
    AssetHelp.getAssetHas(ASSET.item, ItemSubType.ADTicket) > 0 ||
    (usesSkips && MVip.getAdvSkip() > MRole.advSkip);
  if (!isFree && !(await agrees())) return null;
  return (await Global.showADView(ADType.abyss, true)) ? Fare.advertisement : null;
}

const agrees = (): Promise<boolean> =>
  new Promise((resolve) =>
    Global.showDialogView({
      content: TextLanguage.getText(Strings.s501025),
      isDoubleBtn: true,
      onCloseCb: (how) => resolve(how === 0),
    }),
  );
