import type { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { FeatureUtils } from "#Features/Common/FeatureUtils";
import type {
  InfoScreenArrowParams,
  InfoScreenArrowsParams,
} from "#Features/Common/Generic/InfoScreenPopup/InfoScreenCustomizeParams";

/** The two arrows beside the pages of an information popup. An arrow hides where the pages end, unless they loop. */
export class InfoScreenArrowsController {
  backVisible = false;
  forwardVisible = false;
  readonly onBackPressed: JEvent;
  readonly onForwardPressed: JEvent;
  #backPlayer: CAEPlayer | null = null;
  #forwardPlayer: CAEPlayer | null = null;

  constructor(
    readonly resource: CAEPlayer,
    readonly params: InfoScreenArrowsParams,
  ) {
    this.onBackPressed = new JEvent(resource);
    this.onForwardPressed = new JEvent(resource);
  }

  init(currentIndex: number, totalPages: number, loopPages: boolean) {
    const { resource, params } = this;
    this.#backPlayer = resource.FirstAEPlayer(params.back.aePlayerName);
    this.#forwardPlayer = resource.FirstAEPlayer(params.forward.aePlayerName);
    resource.FirstButton(params.back.btnName)?.SetOnPressHandler(resource, () => {
      if (this.backVisible) this.onBackPressed.RunEvent();
    });
    resource.FirstButton(params.forward.btnName)?.SetOnPressHandler(resource, () => {
      if (this.forwardVisible) this.onForwardPressed.RunEvent();
    });
    this.update(currentIndex, totalPages, loopPages);
  }

  update(currentIndex: number, totalPages: number, loopPages: boolean) {
    const isBack = loopPages || currentIndex > 0;
    const isForward = loopPages || currentIndex < totalPages - 1;
    if (isBack !== this.backVisible) turn(this.#backPlayer, this.params.back, isBack);
    if (isForward !== this.forwardVisible) turn(this.#forwardPlayer, this.params.forward, isForward);
    this.backVisible = isBack;
    this.forwardVisible = isForward;
  }
}

function turn(player: CAEPlayer | null, { showBPName, hideBPName }: InfoScreenArrowParams, isVisible: boolean) {
  FeatureUtils.PlayLoopPoint(player, isVisible ? showBPName : hideBPName);
}
