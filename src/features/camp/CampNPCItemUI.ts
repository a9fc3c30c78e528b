import { Color, component, type Label } from '../../engine';
import { BaseComponent } from '../../framework/ecs/BaseComponent';
import type { SkeletonComponent } from '../../ui/skeleton/SkeletonComponent';
import { StateView } from '../../ui/display/StateView';
import { NPCST } from './CampHelper';
import type { FightAnimComp } from './FightAnimComp';

declare global {
  interface Components {
    CampNPCItem: CampNPCItemUI;
  }
}

export interface Boss {
  /** The boss's number in the chain. */
  id: number;
  state: NPCST;
  name: string;
  url: string;
  skelId: number | undefined;
}

const NEAR = Color.parse('#FFFFFF');
const FAR = Color.parse('#4A3E66');

/** A boss beside the camp fire. */
@component('CampNPCItem')
export class CampNPCItemUI extends BaseComponent {
  lbName!: Label;
  skComp!: SkeletonComponent;
  fightAniComp!: FightAnimComp;
  onTap: (passId: number) => void = () => {};
  private passId = 0;

  override onLoad(): void {
    this.node.on('click', () => this.onTap(this.passId), this);
  }

  render({ id, state, name, skelId }: Boss): void {
    this.passId = id;
    this.node.getComponent(StateView)!.CurState = state;
    this.lbName.text = name;
    void this.showFigure(skelId ?? 0, state === NPCST.grayA);
    if (state === NPCST.canA) this.fightAniComp.play();
    else this.fightAniComp.stop();
  }

  private async showFigure(skelId: number, isFar: boolean): Promise<void> {
    const { skComp, passId } = this;
    await skComp.createSkel(skelId);
    if (!this.valid || passId !== this.passId) return;
    skComp.setPause(isFar);
    skComp.setColor(isFar ? FAR : NEAR);
  }
}
