/*
 * Shows the picture of a user in the layers of given art, with a frame that depends on the
 * subscription of the user. `render` wires the button, puts up a spinner and asks the profile
 * feature for the user; once that has answered, the picture replaces the spinner and the frame is
 * chosen. Layers that the art lacks are skipped, and a failed fetch is logged while the spinner
 * stays. The press handler, the event and the promise are all tied to `resource`.
 */
import { CKivSubscriptionService } from "#Common/KivSubscription/CKivSubscriptionService";
import { CCustomIcon } from "#Common/Widgets/CCustomIcon";
import type { CSprite } from "#CorvelFramework/CSprite";
import { CFile } from "#CorvelFramework/File/CFile";
import type { AELayer } from "#CorvelFramework/GraphicsLoader/AfterEffects/AELayer";
import { CAEPlayer } from "#CorvelFramework/GraphicsLoader/CGraphicsLoader";
import { JEvent } from "#CorvelFramework/JEvent";
import { JPromise } from "#CorvelFramework/JPromise";
import { logFailure } from "#CorvelFramework/Utils/logFailure";
import { engine } from "#engine";
import { Feature } from "#Features/Base/Feature";
import {
  AvatarParams,
  AvatarShapeTypes,
  AvatarSubscriptionFrameTypes,
} from "#Features/Common/Generic/Components/AvatarParams";

/** What the profile feature holds of a user. */
interface UserRecord {
  isSubscriber?: boolean;
}

/** The profile feature, which is delivered separately. Its operations may return nothing. */
interface ProfileApi {
  /**
   * An empty result is taken to mean that the user isn't loaded yet, and leads to an update
   * request.
   */
  API_getUserData(userId: unknown): UserRecord | null | undefined;
  /**
   * The callback brings no data, so the caller has to read the record again.
   */
  API_updateUsersData(userIds: unknown[], callback: () => void): void;
  API_getAvatarFramePath(kind: string, size: number): string | null | undefined;
  API_getUserAvatarByUid(userId: unknown): CSprite | null | undefined;
}

/** The picture of a user in a frame. A spinner shows as long as there is no picture. */
export class UserAvatar {
  readonly onAvatarPressed: JEvent;
  #cachedProfileApi: ProfileApi | null = null;

  constructor(
    readonly resource: CAEPlayer,
    readonly userId: unknown,
    readonly params = new AvatarParams(),
  ) {
    this.onAvatarPressed = new JEvent(resource);
  }

  static render(layer: CAEPlayer, userId: unknown, params?: AvatarParams): UserAvatar {
    const avatar = new UserAvatar(layer, userId, params);
    avatar.init();
    return avatar;
  }

  get profileApi(): ProfileApi | null {
    // A feature that isn't there is not cached, so a later call looks again; once found, it is
    // kept for the life of the avatar.
    this.#cachedProfileApi ??= Feature.GetProfileFeature() as ProfileApi | null;
    return this.#cachedProfileApi;
  }

  init() {
    const button = this.resource.FirstButton(this.params.btnName);
    button?.SetOnPressHandler(this.resource, () => this.onAvatarPressed.RunEvent());
    // The spinner goes in before the fetch: for a known user the promise can settle at once, and a
    // spinner placed afterwards would replace the picture.
    this.#showPicture(this.#createSpinner());
    this.#fetchUser()
      .then(this.resource, (user) => {
        // Worked out before the picture is placed, so an exception in here leaves the spinner as
        // it is.
        const frame = this.#framePath(user);
        // The promise resolves only after the feature was found and cached, so `profileApi` isn't
        // null here.
        this.#showPicture(this.profileApi!.API_getUserAvatarByUid(this.userId));
        this.#applyFrame(frame);
      })
      .catch(this.resource, (reason) => logFailure("UserAvatar", reason));
  }

  getTooltipPlaceholder(): AELayer | null {
    return this.resource.FirstLayer(this.params.tooltipPlaceholderName);
  }

  #createSpinner(): CCustomIcon {
    const icon = new CCustomIcon("");
    icon.GetSpinnerPlayer()?.SetScale(this.params.spinnerScale);
    return icon;
  }

  #fetchUser(): JPromise<UserRecord | null | undefined> {
    return new JPromise(this.resource, (resolve, reject) => {
      const api = this.profileApi;
      if (!api) return reject("Profile API is not initialized");
      const user = api.API_getUserData(this.userId);
      // After an update the second lookup may still find nothing. That resolves too, and the user
      // is then treated as one without a subscription.
      if (user) resolve(user);
      else api.API_updateUsersData([this.userId], () => resolve(api.API_getUserData(this.userId)));
    });
  }

  #showPicture(picture: CSprite | null | undefined) {
    const { size, imageParams } = this.params;
    const place = this.resource.FirstLayer(imageParams.placeholderName);
    // Without a picture the place keeps its content, which is how the spinner stays.
    if (!picture || !place) return;
    place.ChangeSource(picture.SetSize([size, size]), engine.ETtype.ET_Sprite);
    // The content of the place has changed, so the box around it is aligned again.
    this.resource.FirstLayer(imageParams.dboxContainerName)?.DboxAlignment();
  }

  /** Returns the path of the composition to use as the frame; empty for the frame of the art. */
  #framePath(user: UserRecord | null | undefined): string {
    const { size, shape, frameParams } = this.params;
    const { useSubscriptionFrame, customZyphorPath, customDefaultPath } = frameParams;
    const hasFrame = useSubscriptionFrame && CKivSubscriptionService.IsAvailable() && user?.isSubscriber;
    if (!hasFrame) return customDefaultPath;
    // Shapes other than `Round` use the square kind.
    const kind = AvatarSubscriptionFrameTypes[shape === AvatarShapeTypes.Round ? "Round" : "Square"];
    // For a subscriber the first path that isn't empty wins: the custom one, then the one that the
    // profile feature gives for this kind and size, and last the frame of the art.
    return customZyphorPath || this.profileApi!.API_getAvatarFramePath(kind, size) || "";
  }

  #applyFrame(path: string) {
    const { layerName, placeholderName, sboxStateCustom, sboxStateDefault } = this.params.frameParams;
    const frame = this.resource.FirstLayer(layerName);
    const place = this.resource.FirstLayer(placeholderName);
    if (!frame || !place) return;
    // A path to a file that doesn't exist is treated like no path and gives the default state.
    const isCustom = path !== "" && new CFile(path).IsExist();
    if (isCustom) place.ChangeSource(new CAEPlayer(path), engine.ETtype.ET_Sprite);
    frame.ActivateState(isCustom ? sboxStateCustom : sboxStateDefault);
  }
}
