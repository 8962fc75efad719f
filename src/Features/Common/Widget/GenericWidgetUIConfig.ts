import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import type { DeepPartial } from "#CorvelFramework/Utils/records";
import { deepMerge } from "#Features/Common/Reactive/deepMerge";

type Overrides = DeepPartial<Omit<GenericWidgetUIConfig, "resource">> & { resource?: string | CAEPlayer | null };

/** The art of a generic widget, and how its parts are named there. */
export class GenericWidgetUIConfig {
  /** The path of the composition with its ".xae", or a player of it. */
  resource: string | CAEPlayer | null = null;
  /** The looks of the widget on the regular and on the VIP platform, as states of the layer `widgetMove`. */
  type = "regular";
  vipType = "vip";
  widgetMove = { name: "widget_move", useSBox: true };
  btnWidget = { name: "btn_widget" };
  tooltipPlaceholder = { name: "ph_tooltip" };
  taskPanelPlaceholder = { name: "ph_component" };
  aeAreaSize = {
    name: "ae_area_size",
    breakpoints: { 1: "size_1", 2: "size_2", 3: "size_3" } as Record<number, string>,
  };
  aeWidget = {
    name: "ae_widget",
    breakpoints: { normal: "normal", pressed: "pressed", hover: "hover", win: "win" },
  };

  constructor(overrides: Overrides = {}) {
    deepMerge(this, overrides);
  }
}
