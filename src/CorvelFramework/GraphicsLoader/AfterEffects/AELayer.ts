import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import { readSettings } from "#CorvelFramework/GraphicsLoader/AfterEffects/readSettings";
import type { DboxAnimParams } from "#CorvelFramework/GraphicsLoader/DBox/DboxAnimParams";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { handleOf, wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { xml2json } from "#CorvelFramework/Utils/xml2json";
import { engine, type Handle } from "#engine";
import type { BoxSettings, CompositionSettings } from "#engine/compositionSettings";

/**
 * Wraps one layer of a loaded composition. Screens find layers by name, read their settings, swap their source, switch
 * their states and drive their time.
 */
export class AELayer extends CSprite {
  /** Undefined until the first `EnableDboxUpdate`. */
  dboxUpdateEnabled?: boolean;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AELayer");
    super(arg);
  }

  /** Plays the layer from one time to another; without a duration and a speed, at its own pace. */
  static ActionRewind(node: AELayer, from: number, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewind(layerHandle(node), from, to, time, speed)));
  }

  /** Plays the layer from where it stands to a time. */
  static ActionRewindTo(node: AELayer, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewindTo(layerHandle(node), to, time, speed)));
  }

  /** Plays the layer on by `to` seconds from where it stands. */
  static ActionRewindBy(node: AELayer, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewindBy(layerHandle(node), to, time, speed)));
  }

  // The source

  /** Makes the source, if the composition was loaded without it. Call it before you look inside such a layer. */
  CreateSource() {
    return engine.JsAELayer_CreateSource(this.engineHandle);
  }

  /** Shows the node in place of the source; `type` is one of `ETtype`. */
  ChangeSource(newSource: CNode, type: number) {
    engine.JsAELayerChangeSource(this.engineHandle, handleOf(newSource), type);
  }

  GetType(): number {
    return engine.JsAELayerGetType(this.engineHandle);
  }

  override GetCopy(): AELayer {
    return new AELayer(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }

  // Layers inside

  FirstLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsAELayerFirstLayer(this.engineHandle, name, isPath));
  }

  FindLayers(path: string): AELayer[] {
    return wrapAll(AELayer, engine.JsAELayerFindLayers(this.engineHandle, path));
  }

  /** "*" stands for any run of characters. */
  FindByName(name: string): AELayer[] {
    return wrapAll(AELayer, engine.JsAELayerFindByName(this.engineHandle, name));
  }

  // Time

  GetInPoint(): number {
    return engine.JsAELayerGetInPoint(this.engineHandle);
  }

  GetOutPoint(): number {
    return engine.JsAELayerGetOutPoint(this.engineHandle);
  }

  GetStartTime(): number {
    return engine.JsAELayerGetStartTime(this.engineHandle);
  }

  SetCurrentTime(currentTime: number, forChildren = false) {
    engine.JsAELayerSetCurrentTime(this.engineHandle, currentTime, forChildren);
  }

  GetCurrentTime(): number {
    return engine.JsAELayerGetCurrentTime(this.engineHandle);
  }

  /** Whether the layer's time advances with its composition; off, only the caller moves it. */
  SetAEUpdate(isAEUpdate: boolean) {
    engine.JsAELayerSetAEUpdate(this.engineHandle, isAEUpdate);
  }

  /** As `SetAEUpdate`, but also shows the layer with true and hides it with false. */
  SetAEUpdateAndActive(value: boolean) {
    engine.JsAELayerSetAEUpdateAndActive(this.engineHandle, value);
  }

  GetAEUpdate(): boolean {
    return engine.JsAELayerGetAEUpdate(this.engineHandle);
  }

  /** Called each time the layer's timeline passes the named event. */
  SetOnHandler(nameEvent: string, handler: CNode, callback: () => void) {
    engine.JsAELayerSetOnHandler(this.engineHandle, nameEvent, handleOf(handler), callback);
  }

  GetAEEvent(nameEvent: string): AEEvent | null {
    return wrap(AEEvent, engine.JsAELayerGetAEEvent(this.engineHandle, nameEvent));
  }

  // What the art says of the layer

  /** Returns the layer's name in the composition, which `SetName` leaves as it is. */
  GetKeyName(): string {
    return engine.JsAELayer_GetKeyName(this.engineHandle);
  }

  GetComment(): string {
    return engine.JsAELayerGetComment(this.engineHandle);
  }

  GetXML_UserData(): any {
    return xml2json(engine.JsAELayerGetXML_UserData(this.engineHandle));
  }

  GetJSON_UserData(): any {
    return JSON.parse(engine.JsAELayerGetJSON_UserData(this.engineHandle));
  }

  GetSettings(): CompositionSettings {
    return readSettings(engine.JsAELayer_GetSettings(this.engineHandle));
  }

  GetIndexDraw(): number {
    return engine.JsAELayerGetIndexDraw(this.engineHandle);
  }

  // States and transform

  /** Shows these states of the layer's set in place of the active ones; several are separated by commas. */
  ActivateState(state: string) {
    engine.JsAELayer_ActivateState(this.engineHandle, state);
  }

  IsSupportedState(state: string): boolean {
    return engine.JsAELayer_IsSupportedState(this.engineHandle, state);
  }

  UpdateTransform(currentTime: number) {
    engine.JsAELayerUpdateTransform(this.engineHandle, currentTime);
  }

  /** Adds `value` to one number of the property `type`, one of `eDataType`. */
  ChangeTransformPropValue(type: number, index: number, keyIndex: number, value: number) {
    engine.JsAELayer_ChangeTransformPropValue(this.engineHandle, type, index, keyIndex, value);
  }

  // The layout box

  /** From now on the box is laid out in every frame, until `DisableDboxUpdate`. */
  EnableDboxUpdate() {
    if (this.dboxUpdateEnabled === undefined) {
      this.SetJsObject();
      this.EnableUpdateFromJs();
    }
    this.dboxUpdateEnabled = true;
  }

  DisableDboxUpdate() {
    if (this.dboxUpdateEnabled) this.dboxUpdateEnabled = false;
  }

  override Update(_dt: number) {
    if (this.dboxUpdateEnabled) this.DboxAlignment();
  }

  // The items of the layout box, given by their number or, where the type allows a string, by their key name

  /** Returns the items in ascending number, hidden ones included. */
  GetDboxItems(): AELayer[] {
    return wrapAll(AELayer, engine.JsAELayer_GetDboxItems(this.engineHandle));
  }

  /** Lays the items out now: a box does not follow the changes of its items by itself. */
  DboxAlignment() {
    engine.JsAELayer_DboxAlignment(this.engineHandle);
  }

  DboxAlignmentAnimated(animParams: DboxAnimParams | null) {
    engine.JsAELayer_DboxAlignmentAnimated(this.engineHandle, animParams);
  }

  /** The copy takes the number `insertAt`, or follows the last item. It is as visible as the original is now. */
  CreateDboxItemCopy(index: number | string, insertAt = -1): AELayer | null {
    return wrap(AELayer, engine.JsAELayer_CreateDboxItemCopy(this.engineHandle, index, insertAt));
  }

  /** The other items keep their numbers. */
  DeleteDboxItem(index: number | string) {
    engine.JsAELayer_DeleteDboxItem(this.engineHandle, index);
  }

  /** Numbers the items from 1 in the order of the list. */
  RearrangeDboxItems(items: AELayer[]) {
    const handles = items.map((item) => handleOf(item));
    engine.JsAELayer_RearrangeDboxItems(this.engineHandle, handles);
  }

  /** Changes only the settings that are given. */
  ChangeDboxSettings(settings: Partial<BoxSettings>) {
    try {
      engine.JsAELayer_ChangeDboxSettings(this.engineHandle, JSON.stringify(settings));
    } catch (error) {
      engine.LOG(`ChangeDboxSettings error caught : ${error}`);
    }
  }

  SetVisibleDboxItem(index: number, visible: boolean) {
    engine.JsAELayer_SetVisibleDboxItem(this.engineHandle, index, visible);
  }

  HideDboxItemAnimated(index: number, animParams: DboxAnimParams | null = null) {
    engine.JsAELayer_HideDboxItemAnimated(this.engineHandle, index, animParams);
  }

  ShowDboxItemAnimated(index: number, animParams: DboxAnimParams | null = null) {
    engine.JsAELayer_ShowDboxItemAnimated(this.engineHandle, index, animParams);
  }

  AddDboxItemsCopyAnimated(indexes: (number | string)[], insertAt: number, animParams: DboxAnimParams | null = null) {
    engine.JsAELayer_AddDboxItemsCopyAnimated(this.engineHandle, indexes, insertAt, animParams);
  }

  AddDboxItemCopyAnimated(index: number | string, insertAt: number, animParams: DboxAnimParams | null = null) {
    checkIndex(index, "AddDboxItemCopyAnimated");
    this.AddDboxItemsCopyAnimated([index], insertAt, animParams);
  }

  DeleteDboxItemsAnimated(indexes: (number | string)[], animParams: DboxAnimParams | null = null) {
    engine.JsAELayer_DeleteDboxItemsAnimated(this.engineHandle, indexes, animParams);
  }

  DeleteDboxItemAnimated(index: number | string, animParams: DboxAnimParams | null = null) {
    checkIndex(index, "DeleteDboxItemAnimated");
    this.DeleteDboxItemsAnimated([index], animParams);
  }

  /** With true, the layer takes up its own size in a box, and not that of its children. */
  SetIgnoreChildrenSizeForDBOX(ignore: boolean) {
    engine.JsAELayer_SetIgnoreChildrenSizeForDBOX(this.engineHandle, ignore);
  }

  /** Switches the state of some items, given all by their key names or all as layers. */
  ActivateDboxItemsState(state: string, items: string[] | AELayer[]) {
    if (!items.length) return;
    const byName = typeof items[0] === "string";
    const layers = byName ? this.#itemsNamed(items as string[]) : (items as AELayer[]);
    for (const layer of layers) {
      layer.SetAEUpdate(true);
      layer.ActivateState(state);
    }
    this.#showNewLayers();
  }

  /** Switches the state of the box itself. */
  ActivateDboxCompositionState(state: string) {
    for (const item of this.GetDboxItems()) item.SetAEUpdate(true);
    this.ActivateState(state);
    this.#showNewLayers();
  }

  /** Returns the items with these key names. A name that is listed twice gives its item twice. */
  #itemsNamed(names: string[]): AELayer[] {
    return this.GetDboxItems().flatMap((item) => names.filter((name) => name === item.GetKeyName()).map(() => item));
  }

  /** Moves the layers that the new state shows to the current time of the timeline, and lays the box out. */
  #showNewLayers() {
    this.SetCurrentTime(this.GetCurrentTime());
    this.DboxAlignment();
  }
}

function checkIndex(index: unknown, operation: string) {
  if (typeof index === "string" || typeof index === "number") return;
  throw `Incorrect type for index in ${operation}, should be string or number`;
}

function layerHandle(node: unknown): Handle {
  if (!isInstance(node, AELayer)) throw "Incorrect parameter type - node, expected to be an AELayer";
  return handleOf(node);
}
