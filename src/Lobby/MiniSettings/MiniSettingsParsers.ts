import type { CAction } from "#CorvelFramework/Actions/CAction";
import { CActionRunEvent } from "#CorvelFramework/Actions/CActionRunEvent";
import { CActionSequence } from "#CorvelFramework/Actions/CActionSequence";
import { CActionSimultaneously } from "#CorvelFramework/Actions/CActionSimultaneously";
import type { CSprite } from "#CorvelFramework/CSprite";
import { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { AELayerSource } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayerGetSource";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { engine } from "#engine";
import { badgeLayers, placeBadge } from "#Lobby/MiniSettings/badges";
import { GetMiniSettingsPath } from "#Lobby/MiniSettings/MiniSettingsIds";
import type { MiniSettingsItem } from "#Lobby/MiniSettings/MiniSettingsItem";

// The functions that fill the plate of a row. Each answers false when the item has no plate yet.

/** A plain row: title, icon, tap. */
export function parseItem(item: MiniSettingsItem): boolean {
  const { plate, button } = item;
  if (!plate || !button) return false;
  button.SetOnPressHandler(button, () => {
    item.state = !item.state;
    item.pressFunc?.(item);
    item.onAnimStateUpdate?.RunEvent();
  });
  setTitle(item, "plate_text_");
  if (item.iconPath) {
    const icon = new CAEPlayer(GetMiniSettingsPath() + item.iconPath);
    parseItemAnimation(item, icon);
    discard(plate, icon);
  }
  return true;
}

/** A row with an on/off switch, which takes no taps while it moves. */
export function parseSwitch(item: MiniSettingsItem): boolean {
  if (!parseItem(item)) return false;
  const button = item.button!;
  const switches: AELayer[] = [];
  for (const place of inButton(item, "ph_switch_btn")) {
    place.ChangeSource(new CAEPlayer(`${GetMiniSettingsPath()}icons/switch.xae`), engine.ETtype.ET_AEPlayer);
    const layer = place.FirstLayer("switch_anim");
    if (layer) switches.push(hold(layer, item.state));
  }
  item.animChange.push(...switches);
  animateChanges(item, () => {
    const off = new CActionRunEvent(button, () => button.SetTouchesOFF());
    const on = new CActionRunEvent(button, () => button.SetTouchesON());
    return new CActionSequence([off, rewind(switches, item.state), on]);
  });
  return true;
}

export function parseInbox(item: MiniSettingsItem): boolean {
  if (!parseItem(item)) return false;
  placeBadge(badgeLayers(item.plate!));
  return true;
}

export function parseVipChat(item: MiniSettingsItem): boolean {
  if (!parseItem(item)) return false;
  setTitle(item, "plate_text_vip_");
  for (const look of ["normal_plate", "parts", "press_bottom"]) item.plate!.FirstLayer(look)?.ActivateState("text_vip");
  placeBadge(inButton(item, "ph_notification"));
  return true;
}

/** Puts copies of the icon into the looks of the button: the moving one in the pressed and hover looks. */
export function parseItemAnimation(item: MiniSettingsItem, iconTemplate: CAEPlayer) {
  const { ET_AEPlayer, ET_Compitem } = engine.ETtype;
  const normal = iconTemplate.FirstLayer("normal");
  const changing = [
    ...placeIcon(item, "ph_icon_anim", iconTemplate, iconTemplate.FirstAEPlayer("ae_anim"), ET_AEPlayer),
    ...placeIcon(item, "ph_icon", iconTemplate, normal && AELayerSource.GetAECompitem(normal), ET_Compitem),
  ];
  UpdateAnimChange(item, changing);
}

/** Fills the placeholders with copies of a part of the icon, and answers the layers that show its state. */
function placeIcon(item: MiniSettingsItem, place: string, icon: CAEPlayer, part: CSprite | null, type: number) {
  return inButton(item, place).flatMap((layer) => {
    layer.ChangeSource((part ?? icon).GetCopy(), part ? type : engine.ETtype.ET_AEPlayer);
    const change = part && layer.FirstLayer("anim_change");
    return change ? hold(change, item.state) : [];
  });
}

/** Lets the layers follow the item's state: a tap cuts the running animation and starts from where they stand. */
export function UpdateAnimChange(item: MiniSettingsItem, layers: AELayer[]) {
  if (!layers.length) return;
  item.animChange.push(...layers);
  animateChanges(item, () => rewind(layers, item.state));
}

/** Puts everything that shows the item's state to it at once. */
export function showState(item: MiniSettingsItem) {
  for (const layer of item.animChange) layer.SetCurrentTime(timeOf(layer, item.state));
}

/** Switches a row that is not always available on or off, with its overlay. */
export function enablePlate(item: MiniSettingsItem, isEnabled: boolean) {
  item.button?.SetEnable(isEnabled);
  item.plate?.FirstLayer("disabled")?.ActivateState(isEnabled ? "enable" : "disable");
}

/** Puts the backing behind a row: `states` tells where in the list the row stands. */
export function addBackMenu(player: CAEPlayer, states: string) {
  const back = new CAEPlayer(`${GetMiniSettingsPath()}main/back_menu.xae`);
  back.FirstLayer("bg")?.ActivateState(states);
  player.FirstLayer("ph_back")?.ChangeSource(back, engine.ETtype.ET_AEPlayer);
}

function inButton(item: MiniSettingsItem, name: string): AELayer[] {
  return item.plate!.FindLayers(`${item.btnPhName}/${name}`, true);
}

function setTitle(item: MiniSettingsItem, name: string) {
  for (const label of item.plate!.FindFontLabels(`${item.btnPhName}/${name}`, true)) label.SetText(item.title);
}

/** On is the beginning of a layer that shows the state, off its end. */
const timeOf = (layer: AELayer, isOn: boolean) => (isOn ? 0 : layer.GetOutPoint());

function hold(layer: AELayer, isOn: boolean): AELayer {
  layer.SetAEUpdate(false);
  layer.SetCurrentTime(timeOf(layer, isOn));
  return layer;
}

const rewind = (layers: AELayer[], isOn: boolean) =>
  new CActionSimultaneously(layers.map((layer) => AELayer.ActionRewindTo(layer, timeOf(layer, isOn))));

/** Starts an action on the button with each tap, in the place of the one that still runs. */
function animateChanges(item: MiniSettingsItem, newAction: () => CAction) {
  const button = item.button!;
  let running: CAction | null = null;
  item.onAnimStateUpdate!.AddEventListener(button, () => {
    running?.Delete();
    const action = newAction();
    running = action;
    action.SetOnDeleteHandler(button, () => {
      if (running === action) running = null;
    });
    button.AddAction(action);
  });
}

/** A player that has drawn nothing by itself goes from where it could have. */
export function discard(plate: CAEPlayer, template: CAEPlayer) {
  plate.AddChild(template);
  template.Delete();
}
