import { Ref } from '../../../base/Ref';
import type { HeroContractRow } from '../../../base/tables';
import { RefDataMgr } from '../../../config/RefDataMgr';
import { type Sprite, SpriteFrame } from '../../../engine';
import type { Entity } from '../../../framework/ecs/Entity';
import type { LoadOwner } from '../../../framework/managers';
import { PathDefine } from '../../../framework/loader/PathDefine';
import type { AssetInfo } from '../../../framework/hub/AssetInfo';
import { Hero } from '../../../items/builders';
import { GameModel } from '../../../models/GameModel';

/** The table row of a contract; `act` is the `config` of its activity. */
export const contractRow = (act: number): HeroContractRow | undefined =>
  RefDataMgr.inst.getRefDic(Ref.heroContract, 'act')?.get(act);
/** The server doesn't say which contract has ended, only whose. */
export const rowOfGuest = (family: number | undefined): HeroContractRow | undefined =>
  RefDataMgr.inst.getRefData(Ref.heroContract)?.find(({ hero }) => hero[1] === family);

export const configOf = (aid: number): number =>
  Number(GameModel.inst.MAct.getActInfoByActId(aid)?.config ?? 0);

/** The guest as he will be when linked to a hero: with the same level and stars. */
export const guestBeside = (row: HeroContractRow | undefined, { lv, star }: AssetInfo): AssetInfo =>
  Hero.genDetailCustom(row?.hero[1] ?? 0, Number(lv ?? 1), star);

const { qyImg } = PathDefine.uiHead.activity.heroContract;
const pathOf = (name: string): string => `${qyImg.head}/${name}/spriteFrame`;
/** Loads the contract's pictures before the screen appears: the layout shows another guest. */
export const loadPictures = (screen: Entity, row: HeroContractRow | undefined): void => {
  for (const name of row ? [row.decPic, row.heroPic] : []) screen.addResInfo(pathOf(name), SpriteFrame);
};
export const showPicture = (sprite: Sprite, owner: LoadOwner, name: string | undefined): void =>
  void sprite.url(owner, name && pathOf(name));
