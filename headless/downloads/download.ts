import { Files } from "../files/Files";
import { Server } from "../network/Server";
import type { World } from "../World";

/** Fetches a file from the servers: its text, or null when it can't be had. The answer calls the download off. */
export function download(world: World, address: string, end: (text: string | null) => void): () => void {
  return world.get(Server).send({ method: "GET", address, body: "" }, ({ json, text, status = 200, failure }) => {
    if (failure || status >= 400) end(null);
    else end(text ?? JSON.stringify(json ?? ""));
  });
}

/** Puts the files of an archive into a folder. An archive is a JSON record: texts by file name. */
export function unpack(world: World, archive: string, folder: string): boolean {
  let texts: unknown;
  try {
    texts = JSON.parse(archive);
  } catch {
    return false;
  }
  if (typeof texts !== "object" || !texts) return false;
  for (const [name, text] of Object.entries(texts)) world.get(Files).write(`${folder}/${name}`, String(text));
  return true;
}
