import { SysDefine } from '../../../base/SysDefine';
import { frames, storage } from '../../../engine';
import { BindSys } from '../../../framework/ecs/Bind';
import { regClassNameSign } from '../../../framework/ecs/classSigns';
import { Entity } from '../../../framework/ecs/Entity';
import { GameMgr } from '../../../framework/hub/GameMgr';
import { Global } from '../../../framework/hub/Global';
import { PathDefine } from '../../../framework/loader/PathDefine';
import { managers } from '../../../framework/managers';
import { Agent } from '../../../launcher/agent/Agent';
import { AgreeText } from '../../../launcher/agree/AgreeImpl';
import { HIGH_FRAME_RATE, LOW_FRAME_RATE } from '../../../launcher/frameRates';
import { CreativeSwitchEnum, GameCFG } from '../../../launcher/GameCFG';
import { localKey } from '../../../launcher/localKey';
import { Switch } from '../../../launcher/Switch';
import { clearDownloads } from '../../../launcher/update/clearDownloads';
import { StateView } from '../../../ui/display/StateView';
import { AudioMgr } from '../../../ui/sound/AudioMgr';
import type { MyInfoTabSettingUI } from './MyInfoTabSettingUI';

/** States of a switch. */
const [ON, OFF] = [0, 1];

/**
 * Settings for sound, vibration and frame rate, and buttons for agreements, customer service and the choice of server.
 */
@BindSys(SysDefine.MyInfoTabSetting)
@regClassNameSign('MyInfoTabSettingEntity')
export class MyInfoTabSettingEntity extends Entity<MyInfoTabSettingUI> {
  override prefabPath = PathDefine.uiHead.playerInfo.self.myInfoTabSetting_prefab;
  override isOcclusion = false;

  override onInit(): void {
    const { view } = this;
    view.verLb.text = GameCFG.versoin.getClientVersion();
    this.initVolumes();
    this.initSwitches();
    const { agreeUrl, secretUrl } = GameCFG.gameConfig?.gameConfig ?? {};
    view.btnYhxy.node.active = Boolean(agreeUrl);
    view.btnYszc.node.active = Boolean(secretUrl);
    view.btnClear.node.active = Switch.isMINIGame();
    view.kfBtn.node.active = Boolean(GameCFG.creativeSwitch(CreativeSwitchEnum.customerSV, true));
    view.btnYhxy.node.on('click', () => openAgreement(AgreeText.Agreement));
    view.btnYszc.node.on('click', () => openAgreement(AgreeText.Privacy));
    view.btnClear.node.on('click', () => void clearDownloads());
    view.kfBtn.node.on('click', () => Global.open(SysDefine.KeFu));
    view.btnXzqf.node.on('click', () => void managers.Launch.restartByUser());
  }

  private initVolumes(): void {
    const { sliderMusic, sliderSound } = this.view;
    sliderMusic.progress = AudioMgr.getMusicVolume();
    sliderSound.progress = AudioMgr.getSoundVolume();
    sliderMusic.node.on('slide', ({ progress }) => AudioMgr.setMusicVolume(progress));
    sliderSound.node.on('slide', ({ progress }) => AudioMgr.setSoundVolume(progress));
  }

  private initSwitches(): void {
    const { view } = this;
    const canVibrate = Boolean(Agent.getSwitch('vibrateShow'));
    view.setVibrateShow(canVibrate);
    if (canVibrate) {
      show(view.vibrateSw, Switch.btnVibrateSw);
      view.vibrateSw.on('click', () => {
        Switch.btnVibrateSw = !Switch.btnVibrateSw;
        storage.set(localKey.vibrateSw, Switch.btnVibrateSw ? '1' : '0');
        show(view.vibrateSw, Switch.btnVibrateSw);
      });
    }
    const { node } = view.btnHighFrame;
    show(node, isFast());
    node.on('click', () => {
      const isHigh = !isFast();
      storage.set(localKey.highFrame, isHigh ? '1' : '0');
      show(node, isHigh);
      Agent.setFrameRate(isHigh ? HIGH_FRAME_RATE : LOW_FRAME_RATE);
    });
  }
}

const isFast = (): boolean => frames.rate > Number(LOW_FRAME_RATE);

function show(node: MyInfoTabSettingUI['vibrateSw'], isOn: boolean): void {
  node.getComponent(StateView)!.CurState = isOn ? ON : OFF;
}

const openAgreement = (text: AgreeText): void =>
  void GameMgr.inst.sendMsgToCreater(SysDefine.AgreeDialog, [false, text], 'ST_Canvas', 'ST_Default');
