/** Returns the text as a quoted string for a script. Nothing in the text can end the quotes. */
function quoted(text: string): string {
  const escaped = text.replace(
    /[\\'\n\r\u2028\u2029]/g,
    (char) => `\\u${char.charCodeAt(0).toString(16).padStart(4, "0")}`,
  );
  return `'${escaped}'`;
}

/**
 * The sites where the page may be, as `location.origin` names them. It may be redirected from http to https, and at an
 * address without a scheme the browser chooses one.
 */
function originsOf(address: string): string[] {
  const [, scheme, host] = /^(https?:)?\/\/(?:[^/?#]*@)?([^/?#]+)/i.exec(address) ?? [];
  if (!host) return [];
  const name = host.toLowerCase().replace(/:(80|443)$/, "");
  return scheme?.toLowerCase() === "https:" ? [`https://${name}`] : [`https://${name}`, `http://${name}`];
}

export const VIP_CHAT_CONSTANTS = {
  HTML_PAGE: "index.html",
  JS_BUNDLE: "vipchat.js",
  /** The size of the web view before it is scaled for the platform. */
  NATIVE_VIEW_SIZE: { x: 966, y: 548 },
  /** For phones in portrait orientation. */
  PORTRAIT_SCALE: { x: 0.84, y: 0.855 },
  IPHONE_SCALE_ADJUSTMENT: 1.05,
  PLATFORM_IDS: {
    ePI_kiv_com: 18,
    ePI_kiv_vip: 19,
    ePI_kiv_vip_ios: 22,
    ePI_kiv_vip_android: 23,
    ePI_kiv_fb: 16,
    ePI_kiv_fb_instant: 25,
  },
  DEFAULT_CONFIG: {
    webPageCheckAttempts: 3,
    webPageAttemptWaitTime: 1,
    webPageAttemptMultiplier: 2,
    webPageLoadTimeout: 10,
    errorLimit: 10,
  },
  LAYOUT_SCALES: {
    portraitNonIphone: { x: 0.8, y: 0.8 },
    landscapeAndroidScale: 0.89,
    landscapeWP8Scale: 0.8,
    wp8PortraitSize: { x: 0.88, y: 0.29 },
    wp8PortraitPosition: { x: 0, y: 0.37 },
    wp8LandscapeSize: { x: 0.89, y: 0.66 },
    wp8LandscapePosition: { x: 0, y: 0.21 },
    emscriptenDefaultPosition: { x: 0.5, y: 0.5 },
  },
  CSS_CLASSES: { browserNonVip: "browser_non_vip", browserYorv: "browser_yorv" },
  MESSAGE_EVENTS: {
    unreadMessages: "vipchat_unread_messages",
    closeEvent: "vipchat_close_event",
    logMessage: "vipchat_log",
  },
  /** The scripts that the client runs in the page. `loadApp` holds the player's token, which must not reach the log. */
  SCRIPTS: {
    loadApp: (gatewayUrl: string, token: string) => `loadApp(${quoted(gatewayUrl)}, ${quoted(token)})`,
    /**
     * Makes a script that runs `script` on the site of `address`, and fails on others, where links and redirects may
     * lead the view. The check calls nothing that a page could replace. Without a host in `address`, it always fails.
     */
    onlyAt: (address: string, script: string) => {
      const isElsewhere = originsOf(address).map((origin) => `location.origin !== ${quoted(origin)}`);
      return `if (${isElsewhere.join(" && ") || "true"}) throw "No page of the chat"; ${script}`;
    },
    disposeChat: "chatApp.disposeChat()",
    /** Both arguments are script text. `extraParameters` begins with a comma, or is empty. */
    openChat: (popupId: string, extraParameters: string) => `chatApp.openChat(${popupId}${extraParameters})`,
  },
} as const;
