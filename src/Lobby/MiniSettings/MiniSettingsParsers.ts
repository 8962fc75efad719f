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

// The `PlateFunction`s of the client's own rows, and other functions for rows

/** Fills a plain row: title, icon, and what a tap does. */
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

/** Fills a row with an on/off switch. The row takes no taps while the switch moves. */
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

/** Puts copies of the icon into the looks of the button: animated ones into the pressed and hover looks. */
export function parseItemAnimation(item: MiniSettingsItem, iconTemplate: CAEPlayer) {
  const { ET_AEPlayer, ET_Compitem } = engine.ETtype;
  const normal = iconTemplate.FirstLayer("normal");
  const changing = [
    ...placeIcon(item, "ph_icon_anim", iconTemplate, iconTemplate.FirstAEPlayer("ae_anim"), ET_AEPlayer),
    ...placeIcon(item, "ph_icon", iconTemplate, normal && AELayerSource.GetAECompitem(normal), ET_Compitem),
  ];
  UpdateAnimChange(item, changing);
}

/** Fills the placeholders with copies of a part of the icon, and returns the layers that show the item's state. */
function placeIcon(item: MiniSettingsItem, place: string, icon: CAEPlayer, part: CSprite | null, type: number) {
  return inButton(item, place).flatMap((layer) => {
    layer.ChangeSource((part ?? icon).GetCopy(), part ? type : engine.ETtype.ET_AEPlayer);
    const change = part && layer.FirstLayer("anim_change");
    return change ? hold(change, item.state) : [];
  });
}

/** Lets the layers follow the item's state. A tap ends the running animation, and starts a new one from that point. */
export function UpdateAnimChange(item: MiniSettingsItem, layers: AELayer[]) {
  if (!layers.length) return;
  item.animChange.push(...layers);
  animateChanges(item, () => rewind(layers, item.state));
}

/** Shows the item's state at once, without an animation. */
export function showState(item: MiniSettingsItem) {
  for (const layer of item.animChange) layer.SetCurrentTime(timeOf(layer, item.state));
}

/** Enables a row, or disables it and shows the overlay of rows that aren't available. */
export function enablePlate(item: MiniSettingsItem, isEnabled: boolean) {
  item.button?.SetEnable(isEnabled);
  item.plate?.FirstLayer("disabled")?.ActivateState(isEnabled ? "enable" : "disable");
}

/** Puts the backing behind a row: `states` says where in the list the row stands. */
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

/** Returns the time at which the layer shows the state: its beginning for on, its end for off. */
const timeOf = (layer: AELayer, isOn: boolean) => (isOn ? 0 : layer.GetOutPoint());

function hold(layer: AELayer, isOn: boolean): AELayer {
  layer.SetAEUpdate(false);
  layer.SetCurrentTime(timeOf(layer, isOn));
  return layer;
}

const rewind = (layers: AELayer[], isOn: boolean) =>
  new CActionSimultaneously(layers.map((layer) => AELayer.ActionRewindTo(layer, timeOf(layer, isOn))));

/** Starts a new action on the button with each tap, and ends the one that still runs. */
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

/** Deletes a player that was only there to be copied. */
export function discard(plate: CAEPlayer, template: CAEPlayer) {
  plate.AddChild(template);
  template.Delete();
}
