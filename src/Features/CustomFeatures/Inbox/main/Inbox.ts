import { IsPlatformVip } from "#Common/Utils/IsPlatformVip";
import { engine } from "#engine";
import { INBOX_ASSETS_FOLDER } from "#Features/CustomFeatures/Inbox/main/InboxConstants";

/** What all parts of the inbox use: the paths of its art, its edition, and `Assert`. */
export const Inbox = {
  /** Logs `message` as an error when `condition` is false, and throws nothing. */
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
