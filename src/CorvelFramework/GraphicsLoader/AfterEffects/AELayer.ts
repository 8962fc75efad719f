import { CAction } from "#CorvelFramework/Actions/CAction";
import type { CNode } from "#CorvelFramework/CNode";
import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { AEEvent } from "#CorvelFramework/GraphicsLoader/AfterEffects/AEEvent";
import { type CompositionSettings, readSettings } from "#CorvelFramework/GraphicsLoader/AfterEffects/settings";
import { wrongArgument } from "#CorvelFramework/Utils/arguments";
import { wrap, wrapAll } from "#CorvelFramework/Utils/handles";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { xml2json } from "#CorvelFramework/Utils/xml2json";
import { engine, type Handle } from "#engine";

/**
 * Wraps one layer of a loaded composition. Screens find layers by name, read their settings, swap their source, switch
 * their states and drive their time.
 */
export class AELayer extends CSprite {
  /** Undefined until the box is asked for the first time to follow its items. */
  dboxUpdateEnabled?: boolean;

  constructor(arg: CProxy) {
    if (!isInstance(arg, CProxy)) throw wrongArgument("AELayer");
    super(arg);
  }

  /** Plays the layer from one time to another; without a duration and a speed, at its own pace. */
  static ActionRewind(node: AELayer, from: number, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewind(layerHandle(node), from, to, time, speed)));
  }

  /** From where the layer stands. */
  static ActionRewindTo(node: AELayer, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewindTo(layerHandle(node), to, time, speed)));
  }

  /** On by `to` seconds. */
  static ActionRewindBy(node: AELayer, to: number, time = 0, speed = 0): CAction {
    return new CAction(new CProxy(engine.JsELayerActionRewindBy(layerHandle(node), to, time, speed)));
  }

  // The source

  /** Needed before looking inside a layer that is not made with its composition. */
  CreateSource() {
    return engine.JsAELayer_CreateSource(this.handle);
  }

  /** Shows the node in place of the source; `type` is one of `ETtype`. */
  ChangeSource(newSource: CNode, type: number) {
    engine.JsAELayerChangeSource(this.handle, newSource.handle, type);
  }

  GetType(): number {
    return engine.JsAELayerGetType(this.handle);
  }

  override GetCopy(): AELayer {
    return new AELayer(new CProxy(engine.JsNodeGetCopy(this.handle)));
  }

  // Layers inside

  FirstLayer(name: string, isPath = false): AELayer | null {
    return wrap(AELayer, engine.JsAELayerFirstLayer(this.handle, name, isPath));
  }

  FindLayers(path: string): AELayer[] {
    return wrapAll(AELayer, engine.JsAELayerFindLayers(this.handle, path));
  }

  /** "*" stands for any run of characters. */
  FindByName(name: string): AELayer[] {
    return wrapAll(AELayer, engine.JsAELayerFindByName(this.handle, name));
  }

  // Time

  GetInPoint(): number {
    return engine.JsAELayerGetInPoint(this.handle);
  }

  GetOutPoint(): number {
    return engine.JsAELayerGetOutPoint(this.handle);
  }

  GetStartTime(): number {
    return engine.JsAELayerGetStartTime(this.handle);
  }

  SetCurrentTime(currentTime: number, forChildren = false) {
    engine.JsAELayerSetCurrentTime(this.handle, currentTime, forChildren);
  }

  GetCurrentTime(): number {
    return engine.JsAELayerGetCurrentTime(this.handle);
  }

  /** Whether the layer's time advances with its composition; off, only the caller moves it. */
  SetAEUpdate(isAEUpdate: boolean) {
    engine.JsAELayerSetAEUpdate(this.handle, isAEUpdate);
  }

  /** False also takes the layer out of view. */
  SetAEUpdateAndActive(value: boolean) {
    engine.JsAELayerSetAEUpdateAndActive(this.handle, value);
  }

  GetAEUpdate(): boolean {
    return engine.JsAELayerGetAEUpdate(this.handle);
  }

  /** Called each time the layer's timeline passes the named event. */
  SetOnHandler(nameEvent: string, handler: CNode, callback: () => void) {
    engine.JsAELayerSetOnHandler(this.handle, nameEvent, handler.handle, callback);
  }

  GetAEEvent(nameEvent: string): AEEvent | null {
    return wrap(AEEvent, engine.JsAELayerGetAEEvent(this.handle, nameEvent));
  }

  // What the art says of it

  /** Its name in the composition, which `SetName` leaves as it is. */
  GetKeyName(): string {
    return engine.JsAELayer_GetKeyName(this.handle);
  }

  GetComment(): string {
    return engine.JsAELayerGetComment(this.handle);
  }

  GetXML_UserData(): any {
    return xml2json(engine.JsAELayerGetXML_UserData(this.handle));
  }

  GetJSON_UserData(): any {
    return JSON.parse(engine.JsAELayerGetJSON_UserData(this.handle));
  }

  GetSettings(): CompositionSettings {
    return readSettings(engine.JsAELayer_GetSettings(this.handle));
  }

  GetIndexDraw(): number {
    return engine.JsAELayerGetIndexDraw(this.handle);
  }

  // States and transform

  /** Shows these states of the layer's set in place of the active ones; several are separated by commas. */
  ActivateState(state: string) {
    engine.JsAELayer_ActivateState(this.handle, state);
  }

  IsSupportedState(state: string): boolean {
    return engine.JsAELayer_IsSupportedState(this.handle, state);
  }

  UpdateTransform(currentTime: number) {
    engine.JsAELayerUpdateTransform(this.handle, currentTime);
  }

  /** Adds `value` to one number of the property `type`, one of `eDataType`. */
  ChangeTransformPropValue(type: number, index: number, keyIndex: number, value: number) {
    engine.JsAELayer_ChangeTransformPropValue(this.handle, type, index, keyIndex, value);
  }

  // Its layout box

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

  /** Lays the items out now. */
  DboxAlignment() {
    engine.JsAELayer_DboxAlignment(this.handle);
  }
}

function layerHandle(node: unknown): Handle {
  if (!isInstance(node, AELayer)) throw "Incorrect parameter type - node, expected to be an AELayer";
  return node.handle;
}
