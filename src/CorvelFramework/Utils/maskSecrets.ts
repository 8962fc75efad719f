import { engine } from "#engine";

/** What starts a character of an address that is part of another address, as often as it is written anew. */
const ENCODED = "%(?:25)*";
/** What names of secrets end with. Short ones count as whole words only: "bypass" is none. */
const NAMES = String.raw`token|session(?:_?id)?|ticket|password|secret|authorization|(?:\b|${ENCODED}[\dA-F]{2})(?:pass|pwd|sid)`;
/** Such a name and what stands between it and its value, also where JSON text is part of a text or of an address. */
const SECRET = new RegExp(
  String.raw`(?:${NAMES})(?:["'\\\]]|${ENCODED}(?:22|5C|5D))*\s*(?:[:=>]|${ENCODED}3[AD])`,
  "i",
);

/**
 * The text for a log line or a report. The player's tokens are left out wherever they stand, and everything from the
 * value of the first secret on: where it ends, only the sender knows.
 */
export function maskSecrets(text: string): string {
  const user = engine.JsUserGet();
  const tokens = user && [
    engine.JsUser_GetSessionToken(user),
    engine.JsUser_GetKezSessionToken(user),
    engine.JsUser_GetAccessToken(user),
  ];
  let shown = text;
  for (const token of tokens ?? []) if (token) shown = shown.replaceAll(token, "***");
  const [name] = SECRET.exec(shown) ?? [];
  return name ? `${shown.slice(0, shown.indexOf(name) + name.length)}***` : shown;
}

/** The same for a value, as JSON text that can still be read. */
export function maskedJson(value: unknown): string {
  return JSON.stringify(value, (name, member) => {
    if (SECRET.test(`${name}:`)) return "***";
    return typeof member === "string" ? maskSecrets(member) : member;
  });
}

/** A failure for a log line. The one of a text that is no JSON quotes a piece of it, which may be part of a secret. */
export function failureText(failure: unknown): string {
  const text = String(failure);
  return failure instanceof SyntaxError ? text.split(", ", 1)[0]! : maskSecrets(text);
}
