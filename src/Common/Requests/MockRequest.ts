import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CRequest } from "#Common/Requests/CRequest";
import { RunFunc } from "#CorvelFramework/Actions/RunFunc";
import { CNode } from "#CorvelFramework/CNode";
import { JEvent } from "#CorvelFramework/JEvent";
import { keptInstance } from "#CorvelFramework/Utils/kept";
import { SAFE_DELETE_NODE } from "#CorvelFramework/Utils/SAFE_DELETE_NODE";
import { engine } from "#engine";

declare module "#engine/globalObjects" {
  interface GlobalObjects {
    mockRequests?: MockRequestManager | null;
  }
}

engine.global_objects.mockRequests ??= null;

/**
 * A request that never reaches a server: it brings its own answer. Game and feature modules use it in the place of a
 * server command that isn't there yet. It always succeeds, one second after it was sent.
 */
export class MockRequest extends CRequest {
  _mockedResponse: any = null;
  _mock = true;
  _error = 0;
  _status = 200;
  _onResponse = new JEvent(this);
  _onError = new JEvent(this);

  constructor() {
    super(false);
  }

  /** Sets what `GetResponse` returns: the value that a real request would have read from its answer. */
  MockSetResponse(response: any) {
    this._mockedResponse = response;
  }

  override GetResponse(): any {
    return this._mockedResponse;
  }

  override GetErrorCode(): number {
    return this._error;
  }

  override GetStatusCode(): number {
    return this._status;
  }

  override SetResponser(handler: CNode, callback: (request: MockRequest) => void): this {
    this._onResponse.AddEventListener(handler, callback);
    return this;
  }

  override SetResponserError(handler: CNode, callback: (request: MockRequest) => void): this {
    this._onError.AddEventListener(handler, callback);
    return this;
  }

  CallSubscribersOk() {
    this._onResponse.RunEvent(this);
  }

  override PushRequestToManager() {
    MockRequestManager.Get().AddRequest(this);
  }
}

/** Answers the mock requests in the place of the engine. */
export class MockRequestManager extends CNode {
  static Get(): MockRequestManager {
    return keptInstance("mockRequests", MockRequestManager, () => {
      const manager = new MockRequestManager();
      CCasinoSceneManager.Get().AddChild(manager);
      return manager;
    });
  }

  AddRequest(request: MockRequest) {
    this.AddChild(request);
    const deliver = () => {
      try {
        request.ParseResponse();
        request.CallSubscribersOk();
      } finally {
        SAFE_DELETE_NODE(request);
      }
    };
    RunFunc(request, deliver, 1);
  }
}
