import { Component, component } from '../../engine';
import { LayerLevel } from '../view/LayerLevel';
import { MainSceneMgr } from '../view/MainSceneMgr';
import { AgreeImpl, AgreeText } from './AgreeImpl';

declare global {
  interface Components {
    AgreeListener: AgreeListener;
  }
}

/** Opens the agreements that a text links to. */
@component('AgreeListener')
export class AgreeListener extends Component {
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
