/*
 * Works out the rectangle of the chat's web view from the orientation, the camera's sizes and the
 * platform. `CalculateWebViewLayout` gathers the first two and hands them to the calculation for
 * the running system. The results differ in their units: iOS and Mac get points, WP8 and browsers
 * get pixels of the viewport, and the others get the native size without a conversion. Nothing is
 * stored, so a layout holds only for the screen at the time of the call and has to be calculated
 * again after a resize or a turn.
 */
import { CCasinoSceneManager } from "#CasinoSceneManager";
import { CCommon } from "#Common/CGameCommon";
import { ScalingUtils } from "#Common/Utils/ScalingUtils";
import { VIP_CHAT_CONSTANTS } from "#Common/VipChat/VipChatConstants";
import { CCamera } from "#CorvelFramework/CCamera";
import type { ViewVector } from "#CorvelFramework/GUI/CWebView";
import { engine, type Vector } from "#engine";

const { LAYOUT_SCALES, NATIVE_VIEW_SIZE } = VIP_CHAT_CONSTANTS;

/** A rectangle in the coordinates of the platform's web view. */
export interface WebViewLayout {
  position: ViewVector;
  size: ViewVector;
}

/**
 * `viewPortSize` is in pixels, the other two are in units of the scene. Dividing by `orthoSize`
 * and multiplying by `viewPortSize` turns units into pixels.
 */
export interface CameraInfo {
  viewPortSize: ViewVector;
  orthoSize: ViewVector;
  currentScreenSize: ViewVector;
}

export function GetCameraInfo(): CameraInfo {
  return {
    viewPortSize: named(CCamera.GetViewPortSize()),
    orthoSize: named(CCamera.GetOrthoSize()),
    currentScreenSize: named(CCamera.GetCurrentScreenSize()),
  };
}

/**
 * Upright screens shrink the view, on an iPhone by a different factor for each axis. The result is
 * a new object, so callers can change it without touching the shared constants.
 */
export function GetOrientationScale(): ViewVector {
  if (CCasinoSceneManager.Get().IsLandscapeOrientation()) return { x: 1, y: 1 };
  return { ...(engine.IPhone ? VIP_CHAT_CONSTANTS.PORTRAIT_SCALE : LAYOUT_SCALES.portraitNonIphone) };
}

/**
 * The desktop correction comes on top of the phone's scale, so both apply where both flags are
 * set. With neither, the scale is 1.
 */
export function GetPopupScale(): ViewVector {
  let [x, y] = engine.IPhone ? phoneScale() : [1, 1];
  if (engine.DESK_STYLE) {
    x *= engine.DESK_POPUP_SCALE_CORRECTION;
    y *= engine.DESK_POPUP_SCALE_CORRECTION;
  }
  return { x, y };
}

function phoneScale(): Vector {
  const root = CCasinoSceneManager.Get();
  // During a turn the orientation may already read as landscape, but the upright factor is used
  // until the turn is over.
  const isAcross = root.IsLandscapeOrientation() && !root.IsChangeOrientationProcessActive();
  const factor = isAcross ? engine.GUI_IPHONE_SCALE_KOF : engine.GUI_IPHONE_VERT_SCALE_KOF;
  const [x, y] = ScalingUtils.CountProportionalScale([1, 1], factor, CCommon.Get().GetPhoneScreenWidth());
  const { IPHONE_SCALE_ADJUSTMENT } = VIP_CHAT_CONSTANTS;
  return [x * IPHONE_SCALE_ADJUSTMENT, y * IPHONE_SCALE_ADJUSTMENT];
}

/** Calculates the position and the size of the chat's web view for each platform. */
export class VipChatLayoutService {
  static CalculateWebViewLayout(): WebViewLayout {
    // The WP8 layout has its own shares for each orientation and the default layout has a fixed
    // size, so neither takes this scale.
    const scaleRes = GetOrientationScale();
    const cameraInfo = GetCameraInfo();
    switch (engine.OS) {
      case engine.OS_IOS:
      case engine.OS_MAC:
        return VipChatLayoutService.CalculateIosLayout(scaleRes, cameraInfo);
      case engine.OS_ANDROID:
        return VipChatLayoutService.CalculateAndroidLayout(scaleRes);
      case engine.OS_WP8:
        return VipChatLayoutService.CalculateWP8Layout(cameraInfo);
      case engine.OS_EMSCRIPTEN:
        return VipChatLayoutService.CalculateEmscriptenLayout(scaleRes, cameraInfo);
      default:
        return VipChatLayoutService.GetDefaultLayout();
    }
  }

  /** Places the view in the middle of the screen. The layout is in points. */
  static CalculateIosLayout(scaleRes: ViewVector, { viewPortSize, orthoSize }: CameraInfo): WebViewLayout {
    const pixelsPerPoint = CCommon.GetIosScale();
    const popupScale = GetPopupScale();
    // Scales the native size in units, converts it to pixels and then to points. With 1024 units
    // across 2048 pixels, 2 pixels per point and scales of 1, the width is 966 * 2048 / 1024 / 2 =
    // 966.
    const extent = (axis: "x" | "y") => {
      const scale = (scaleRes[axis] * popupScale[axis] * viewPortSize[axis]) / orthoSize[axis] / pixelsPerPoint;
      return NATIVE_VIEW_SIZE[axis] * scale;
    };
    const size = { x: extent("x"), y: extent("y") };
    // Half of what the view leaves free, also in points: (1024 - 966) / 2 = 29. It needs the
    // finished size, so `size` has to come first.
    const start = (axis: "x" | "y") => (viewPortSize[axis] / pixelsPerPoint - size[axis]) / 2;
    return { position: { x: start("x"), y: start("y") }, size };
  }

  /**
   * Only the orientation changes the size: upright, a device that isn't an iPhone gets 966 * 0.8 =
   * 772.8 by 548 * 0.8 = 438.4.
   */
  static CalculateAndroidLayout(scaleRes: ViewVector): WebViewLayout {
    const size = { x: NATIVE_VIEW_SIZE.x * scaleRes.x, y: NATIVE_VIEW_SIZE.y * scaleRes.y };
    return { position: { x: 0, y: 0 }, size };
  }

  /** The view takes up fixed shares of the window. */
  static CalculateWP8Layout({ viewPortSize: { x, y } }: CameraInfo): WebViewLayout {
    const { wp8PortraitPosition, wp8PortraitSize, wp8LandscapePosition, wp8LandscapeSize } = LAYOUT_SCALES;
    if (!CCasinoSceneManager.Get().IsLandscapeOrientation()) {
      return {
        position: { x: wp8PortraitPosition.x, y: y * wp8PortraitPosition.y },
        size: { x: x * wp8PortraitSize.x, y: y * wp8PortraitSize.y },
      };
    }
    // On a window 1920 pixels wide this gives 1708.8 with the `WINDOWS` flag and 1536 without it.
    // The height is 0.66 of the window in both cases.
    const width = engine.WINDOWS ? LAYOUT_SCALES.landscapeAndroidScale : LAYOUT_SCALES.landscapeWP8Scale;
    return {
      position: { x: wp8LandscapePosition.x, y: y * wp8LandscapePosition.y },
      size: { x: x * width, y: y * wp8LandscapeSize.y },
    };
  }

  /** The web view of a browser is placed by its middle. */
  static CalculateEmscriptenLayout(scaleRes: ViewVector, cameraInfo: CameraInfo): WebViewLayout {
    // This size is still in units, and `inPixels` converts it below. On a landscape screen of 1000
    // by 500 units with 2000 by 1000 pixels, 966 by 548 becomes 1932 by 1096.
    const size = { x: NATIVE_VIEW_SIZE.x * scaleRes.x, y: NATIVE_VIEW_SIZE.y * scaleRes.y };
    return { position: middleOfScreen(cameraInfo), size: inPixels(size, cameraInfo) };
  }

  /**
   * Serves systems without a case of their own and ignores the orientation. The size is copied, so
   * that the shared constant isn't handed out.
   */
  static GetDefaultLayout(): WebViewLayout {
    return { position: { x: 0, y: 0 }, size: { ...NATIVE_VIEW_SIZE } };
  }
}

/** Returns the position in pixels. */
export function middleOfScreen(cameraInfo: CameraInfo): ViewVector {
  // The middle is taken in units first and converted afterwards: half of 1000 units is 500, which
  // is pixel 1000 on a viewport 2000 pixels wide.
  const { currentScreenSize } = cameraInfo;
  const { emscriptenDefaultPosition: middle } = LAYOUT_SCALES;
  return inPixels({ x: middle.x * currentScreenSize.x, y: middle.y * currentScreenSize.y }, cameraInfo);
}

/**
 * Each axis is converted by its own ratio, so a viewport whose proportions differ from those of
 * the scene stretches the result.
 */
function inPixels({ x, y }: ViewVector, { orthoSize, viewPortSize }: CameraInfo): ViewVector {
  return { x: (x / orthoSize.x) * viewPortSize.x, y: (y / orthoSize.y) * viewPortSize.y };
}

function named([x, y]: Vector): ViewVector {
  return { x, y };
}
