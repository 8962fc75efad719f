import { CFile } from "#CorvelFramework/File/CFile";
import { Md5Hash } from "#CorvelFramework/Utils/Md5Hash";
import type { JEnvelope } from "#Features/CustomFeatures/Inbox/main/Envelopes/JEnvelope";
import { SUPPORTED_EXTENSIONS } from "#Features/CustomFeatures/Inbox/main/InboxConstants";
import { InboxTracking } from "#Features/CustomFeatures/Inbox/main/InboxTracking";

const CACHE_FOLDER = "$envelope/kezgift/";

/** What follows the scheme of an address, with one slash in front; null for a mere file name. */
function afterScheme(name: string): string | null {
  const scheme = ["https:/", "http:/"].find((each) => name.includes(each));
  return scheme ? name.slice(name.indexOf(scheme) + scheme.length) : null;
}

export const isAddress = (name: string): boolean => afterScheme(name) !== null;

/** Returns whether the name can be used: it must not lead out of the cache, unless a file exists at that path. */
export function isPictureName(name: unknown): name is string {
  if (typeof name !== "string" || !name) return false;
  const file = isAddress(name) ? lastPart(name) : name;
  const leadsOut = /\\|(^|\/)\.\.(\/|$)/.test(file);
  return !leadsOut || (!isAddress(name) && new CFile(name).IsExist());
}

/** The local path of a picture that an envelope names, whether the file exists or not; empty for an unusable name. */
export function GetEnvelopeImgLocalPath(name: string, envelope: JEnvelope | null = null): string {
  if (!isPictureName(name)) return "";
  const rest = afterScheme(name);
  if (rest !== null) return endAtExtension(pathOfDownload(rest));
  if (new CFile(name).IsExist()) return endAtExtension(name);
  if (!envelope) InboxTracking.SendError("ENVELOPE_IS_EMPTY_GET_IMAGE_PATH", { name });
  return endAtExtension(`${CACHE_FOLDER}${envelope ? envelope.type : "UNKNOWN_TYPE"}/${name}`);
}

function pathOfDownload(address: string): string {
  const folder = `${CACHE_FOLDER}${Md5Hash(address)}/`;
  const file = lastPart(address);
  if (SUPPORTED_EXTENSIONS.some((extension) => file.includes(extension))) return folder + file;
  const path = folder + Md5Hash(file);
  return path + (SUPPORTED_EXTENSIONS.find((extension) => new CFile(path + extension).IsExist()) ?? "");
}

/** Removes what follows the ending of a picture, such as a query or a second ending. */
function endAtExtension(path: string): string {
  for (const extension of SUPPORTED_EXTENSIONS) {
    if (path.endsWith(extension)) return path;
    const at = path.lastIndexOf(extension);
    if (at >= 0) return path.slice(0, at + extension.length);
  }
  return path;
}

function lastPart(path: string): string {
  return path.slice(path.lastIndexOf("/") + 1);
}
