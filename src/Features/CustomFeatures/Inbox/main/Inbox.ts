import { IsPlatformVip } from "#Common/Utils/IsPlatformVip";
import { engine } from "#engine";
import { INBOX_ASSETS_FOLDER } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

/** Where the art of the inbox lies. */
export const Inbox = {
  /** Complains in the log; the inbox goes on. */
  Assert(condition: boolean, message: string) {
    if (!condition) engine.LOG_ERROR(message);
  },

  ToAbsolutePath(relativePath: string): string {
    return `${INBOX_ASSETS_FOLDER}/${relativePath}`;
  },

  IsPlatformVip,

  GetMainScreenPath(): string {
    const edition = Inbox.IsPlatformVip() ? "_vip" : "";
    return `${Inbox.ToAbsolutePath("MainScreen/main_popup")}${edition}.xae`;
  },
};
