import type { Vector } from "#engine";
import { EngineChat } from "../chat/EngineChat";
import { SourceKind } from "../compositions/Layer";
import { openPlayer } from "../compositions/loadArt";
import type { Player } from "../compositions/Player";
import { findLayers, findSources } from "../compositions/search";
import { type Operation, RunFunctionOperation } from "../operationQueue/Operation";
import { OperationQueue } from "../operationQueue/OperationQueue";
import { Envelopes } from "../player/Envelopes";
import { PlayerAccount } from "../player/PlayerAccount";
import { EngineSprite } from "../scene/EngineSprite";
import { SlotMachines } from "../slot/SlotMachines";
import type { World } from "../World";
import type { EngineButton } from "../widgets/EngineButton";
import { EngineNumberLabel } from "../widgets/EngineNumberLabel";
import { MainScreen, Origin } from "./MainScreen";
import { SettingsMenu } from "./SettingsMenu";

/** Seconds that the menu takes to open or to close. */
const MENU_TIME = 0.3;
/** Seconds for which the engine's own dropdowns stay open. */
const DROPDOWN_TIME = 2;

/** The bar above the lobby and the games. Its parts come from its art; `credits` is there without art, too. */
export class TopPanel extends EngineSprite {
  readonly layout = openPlayer(
    this.world,
    `Data/Graphics/TopPanel/top_panel${this.world.root.isLandscape ? "" : "_vert"}.xsp`,
  );
  readonly credits = new EngineNumberLabel(this.world);
  readonly dropdownLayer = new EngineSprite(this.world);
  private readonly dropdowns = new OperationQueue(this.world);

  /** What the bar shows besides the credits. */
  readonly signs = { level: 0, inbox: 0, buyButton: 0, offerTime: 0, hasClubs: false };
  isLevelBarLocked = false;
  isBlinking = false;
  menu = new SettingsMenu(this.world);
  readonly onMenuTurned = this.handlers();

  constructor(world: World) {
    super(world);
    this.fit();
    world.root.onOrientationChanged.add(this, () => this.fit());
    for (const part of [this.layout, this.credits, this.dropdownLayer]) this.addChild(part);
    this.credits.setNum(world.get(PlayerAccount).balance);
    this.refreshLevel();
    this.refreshInbox();
    this.dropdowns.isAutoDelete = false;
    this.dropdowns.start();

    const screen = world.get(MainScreen);
    for (const button of this.lobbyButtons) button.onPress.add(this, () => screen.leaveGame(Origin.lobbyButton));
    this.button("btn_logo")?.onPress.add(this, () => screen.leaveGame(Origin.logo));
    this.menuButton?.onPress.add(this, () => this.turnMenu(!this.menu.isOpen));
  }

  /** Puts the bar at the top edge of the screen. */
  private fit() {
    const [width, height] = this.world.root.size;
    this.position = [width / 2, height];
  }

  // Parts

  /** Returns the position of a part of the art on the screen; without the part, that of the bar. */
  placeOf(name: string): Vector {
    return (findLayers(this.layout, name)[0] ?? this).toGlobal([0, 0]);
  }

  player(name: string): Player | null {
    return (findSources(this.layout, SourceKind.ET_AEPlayer, name)[0] as Player | undefined) ?? null;
  }

  button(name: string): EngineButton | null {
    return this.buttons(name)[0] ?? null;
  }

  get lobbyButtons(): EngineButton[] {
    return this.buttons("btn_lobby");
  }

  get menuButton(): EngineButton | null {
    return this.button("btn_menu");
  }

  private buttons(name: string) {
    return findSources(this.layout, SourceKind.ET_Button, name) as EngineButton[];
  }

  // Dropdowns, signs and the menu

  /** Adds a dropdown. They open one at a time: each waits until the operation of the one before is finished. */
  addDropdown(operation: Operation) {
    this.dropdowns.add(operation);
  }

  /** Shows one of the engine's own dropdowns for a while. */
  dropDown() {
    const operation = new RunFunctionOperation(this.world);
    operation.run = () => this.world.later(() => operation.delete(), DROPDOWN_TIME);
    this.addDropdown(operation);
  }

  refreshLevel() {
    if (!this.isLevelBarLocked) this.signs.level = this.world.get(PlayerAccount).level;
  }

  refreshInbox() {
    this.signs.inbox = this.world.get(Envelopes).envelopes.length;
  }

  /** Makes a new menu: the lobby and every game have one of their own. */
  renewMenu() {
    this.menu.turn(false);
    this.menu.delete();
    this.menu = new SettingsMenu(this.world);
    this.addChild(this.menu);
    this.menu.fill(this.world.get(SlotMachines).game !== null, this.player("ae_menu_opener"));
  }

  turnMenu(isOpen: boolean, seconds = MENU_TIME) {
    if (isOpen === this.menu.isOpen) return;
    this.menu.turn(isOpen);
    this.world.later(() => this.onMenuTurned.run(), seconds);
  }

  /** Lets the bar blink if there are messages in the chat that the player has not read. */
  checkBlink() {
    this.isBlinking = this.world.get(EngineChat).unread > 0;
  }

  protected override wasDeleted() {
    this.dropdowns.delete();
    super.wasDeleted();
  }
}
