/*
 * Creates micro widgets and passes the calls to load, unload, show and hide on to them; the view
 * belongs to the widget, so nothing is kept here between calls.
 */
import type { MicroWidgetOperations } from "#engine/microWidget";
import type { World } from "../World";
import { MicroWidget } from "./MicroWidget";

export function microWidgetOperations(world: World): MicroWidgetOperations {
  return {
    JsMicroWidget: () => new MicroWidget(world),
    JsMicroWidget_LoadView: (widget: MicroWidget, path, replacesExisting) => widget.load(path, replacesExisting),
    JsMicroWidget_UnloadView: (widget: MicroWidget) => widget.unload(),
    JsMicroWidget_GetView: (widget: MicroWidget) => widget.view,
    JsMicroWidget_Show: (widget: MicroWidget) => widget.show(),
    JsMicroWidget_Hide: (widget: MicroWidget) => widget.hide(),
  };
}
