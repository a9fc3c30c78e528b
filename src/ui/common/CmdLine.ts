/*
 * Passes the typed text either to the server or to the callback given as parameter. The window's
 * component reports the taps, and this entity decides what becomes of the text.
 */
import { BindSys } from '../../framework/ecs/Bind';
import { regClassNameSign } from '../../framework/ecs/classSigns';
import { Entity } from '../../framework/ecs/Entity';
import type { EntityView } from '../../framework/ecs/EntityView';
import { GameMgr } from '../../framework/hub/GameMgr';
import { PathDefine } from '../../framework/loader/PathDefine';
import { PSC } from '../../base/PSC';
import { SysDefine } from '../../base/SysDefine';
import { CmdComponent } from './CmdComponent';

/**
 * A window in which developers type commands for the server. If the parameter is a callback, it gets the text instead.
 */
@BindSys(SysDefine.CmdLine)
@regClassNameSign('CmdComponent')
export class CmdLine extends Entity<EntityView, ((text: string) => void) | null | undefined> {
  override prefabPath = PathDefine.cmdline;

  override onInit(): void {
    const window = this.node.getComponent(CmdComponent)!;
    window.confirmListener = () => this.confirm(window.inputText);
    window.cancelListener = () => this.dispose();
  }

  private confirm(text: string): void {
    // Blank text is ignored and the window stays; other text is passed on with its outer spaces.
    if (text.trim() === '' || this.destroyed) return;
    // After a command to the server the window stays open for the next one; with a callback it
    // closes once the callback has returned.
    if (!this.param) return void GameMgr.inst.sendMsgToServer(PSC.Cmdline, { text });
    this.param(text);
    this.dispose();
  }
}
