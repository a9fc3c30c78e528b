import { type SceneNode, Sprite, SpriteFrame } from '../../engine';
import { LOAD_TO_USER } from '../../framework/loader/LoadUser';
import { PathDefine } from '../../framework/loader/PathDefine';
import { DuelBaseNode } from '../figures/DuelBaseNode';

/** Announces the next round of a series of battles. */
export class duelStartTxSecView extends DuelBaseNode {
  /** Always calls `done` in the end. */
  static async show(parent: SceneNode, currentRound: number, done: () => void): Promise<void> {
    const banner = new duelStartTxSecView(PathDefine.duelPath.duelStartTx_2_prefab);
    parent.addChild(banner);
    const path = `${PathDefine.duelUIKZ1.head}/zd_gcdh_word_${currentRound + 1}/spriteFrame`;
    const frame = banner._prefabNode && (await LOAD_TO_USER(banner, path, SpriteFrame));
    for (const name of ['num1', 'num2']) {
      const sprite = banner._prefabNode?.find(name)?.getComponent(Sprite);
      if (sprite && frame) sprite.frame = frame;
    }
    await banner.play('duelStartTx2_anim1');
    banner.destroy();
    done();
  }

  override setAniTimeScale(): void {}
}
