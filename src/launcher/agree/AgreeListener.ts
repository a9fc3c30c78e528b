import { Component, component, type Toggle } from '../../engine';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { AgreeImpl, AgreeText } from './AgreeImpl';

declare global {
  interface Components {
    AgreeListener: AgreeListener;
  }
}

/** Opens the agreements that a text links to. */
@component('AgreeListener', { copies: ['box'] })
export class AgreeListener extends Component {
  /** The checkbox, which a tap on the text toggles, too */
  box: Toggle | null = null;

  agree(): void {
    this.box?.click();
  }

  openAgree(): void {
    open(AgreeText.Agreement);
  }

  openSecret(): void {
    open(AgreeText.Privacy);
  }
}

function open(text: AgreeText): void {
  void MainSceneMgr.getInstance().addNode(AgreeImpl, AgreeImpl.NAME, LayerLevel.middle, [false, text]);
}
