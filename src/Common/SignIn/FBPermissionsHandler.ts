import { engine } from "#engine";

/** Whether the player lets the application see something of their Facebook account, such as "user_friends". */
export function CheckFacebookHasPermission(permission: string, reaskPermission = false): boolean {
  return engine.JsFBPermissionsHandler_CheckFacebookHasPermission(permission, reaskPermission);
}
