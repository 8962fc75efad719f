import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";
import { engine } from "#engine";
import { GetMiniSettingsPath } from "#Lobby/MiniSettings/MiniSettingsIds";

// The numbers on the rows of the menu. A row has one badge, drawn once in each look of its button.

/** Adds a badge, which stays hidden until it gets a count. */
export function placeBadge(layers: AELayer[]) {
  const badge = new CAEPlayer(`${GetMiniSettingsPath()}icons/notification.xae`);
  for (const layer of layers) layer.ChangeSource(badge.GetCopy(), engine.ETtype.ET_AEPlayer);
  badge.Delete();
  drawBadge(layers, [], 0);
}

export function badgeLayers(plate: CAEPlayer): AELayer[] {
  return plate.FindLayers("ph_notification");
}

export function badgeLabels(plate: CAEPlayer): CBMFontLabel[] {
  return plate.FindFontLabels("ph_notification/nitification_", true);
}

/** Shows the count, or "99+" if it is higher; hides the badge at 0. */
export function drawBadge(layers: AELayer[], labels: CBMFontLabel[], count: number) {
  for (const layer of layers) {
    layer.SetAEUpdate(count !== 0);
    layer.SetOpacity(count === 0 ? 0 : 1);
  }
  for (const label of labels) label.SetText(count > 99 ? "99+" : `${count}`);
}
