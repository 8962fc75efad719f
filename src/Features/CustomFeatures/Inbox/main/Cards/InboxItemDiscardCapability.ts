import type { CRequest } from "#Common/Requests/CRequest";
import { InboxSkuDelegatesRegistry } from "#Common/SkuDelegates/InboxSkuDelegatesRegistry";
import { GONE } from "#CorvelFramework/Utils/ask";
import { engine } from "#engine";
import { CardFlow } from "#Features/CustomFeatures/Inbox/main/Cards/CardFlow";
import { InboxItemCapability } from "#Features/CustomFeatures/Inbox/main/Cards/InboxItemCapability";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

/** Throws the envelope away when the player closes its card. */
export class InboxItemDiscardCapability extends InboxItemCapability {
  private readonly flow = new CardFlow(this.item);

  override Init(): boolean {
    const button = this.resource?.FirstButton("btn_close");
    if (!button) return true;
    button.EnableScrollingThroughButton(true);
    button.SetOnPressHandler(this.item.View!, () => this.OnCloseButtonClick());
    if (this.ShouldHideCloseButton()) button.SetVisible(false);
    return true;
  }

  Discard() {
    this.OnCloseButtonClick();
  }

  /** Has the servers delete the envelope, which counts as hidden at once, whatever they answer. */
  OnCloseButtonClick() {
    // The envelope is deleted already, such as by a new login: only its card is left.
    if (!this.envelope.proxy) return this.flow.removeCard();
    this.Lock(true);
    const deletion = this.envelope.SendDeleteRequest();
    // Clears the envelope away, also when the inbox has closed by then.
    deletion.then(this.envelope, () => {
      this.envelope.isDeleted = true;
    });
    this.flow.wait(
      () => deletion,
      () => this.OnDeleteRequestOk(),
      (reason) => {
        // The envelope was deleted before the answer, so its card is removed, too.
        if (reason === GONE) this.OnDeleteRequestOk();
        else this.OnDeleteRequestFailed(reason as { request?: CRequest } | undefined);
      },
    );
    this.envelope.isHidden = true;
  }

  OnDeleteRequestOk() {
    engine.LOG("[InboxItemGiftDiscardCapability] OnDeleteRequestOk");
    this.Lock(false);
    this.flow.removeCard();
  }

  /** Reports the failure, and unlocks the inbox: the player may try again. */
  OnDeleteRequestFailed(rejection: { request?: CRequest } | undefined) {
    engine.LOG("[InboxItemGiftDiscardCapability] OnDeleteRequestFailed");
    this.Lock(false);
    const request = rejection?.request;
    if (!request) return;
    const details = {
      envelope: this.envelope.data,
      url: request.GetURL(),
      code: request.GetErrorCode(),
      response: request.GetResponse(),
    };
    InboxTracking.SendRequestError("ENVELOPE_DISCARD_REQUEST_FAILED", details, request);
  }

  Lock(isLock: boolean) {
    // First: the end of the lock may begin the removal of the card, which takes no touches from then on.
    this.resource?.SetIsTouchesOn(!isLock);
    if (isLock) {
      this.flow.lock();
      this.flow.startLoading();
    } else this.flow.end();
  }

  /** True for an item that the player can't throw away, only claim. */
  ShouldHideCloseButton(): boolean {
    const skuId = this.envelope.IsSKUAvailable() ? this.envelope.GetSKUList()?.[0] : undefined;
    if (skuId === undefined) return false;
    const delegate = InboxSkuDelegatesRegistry.Get().GetDelegate(skuId);
    return delegate?.ShouldHideCloseButton(this.envelope.GetSKUData(skuId)) ?? false;
  }
}
