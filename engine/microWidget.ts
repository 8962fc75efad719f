import type { Handle } from "./values";

/** Small widgets that show one composition of a feature. */
export interface MicroWidgetOperations {
  JsMicroWidget(): Handle;
  JsMicroWidget_LoadView(widget: Handle, path: string, replacesExisting: boolean): void;
  JsMicroWidget_UnloadView(widget: Handle): unknown;
  JsMicroWidget_GetView(widget: Handle): Handle | null;
  JsMicroWidget_Show(widget: Handle): void;
  JsMicroWidget_Hide(widget: Handle): void;
}
