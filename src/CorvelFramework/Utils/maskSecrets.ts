import { engine } from "#engine";

/** What starts a character of an address that is part of another address, as often as it is written anew: %22, %2522. */
const ENCODED = "%(?:25)*";
/** What names of secrets end with: "accessToken", "%22pwd". Short ones count as whole words only: "bypass" is none. */
const NAMES = String.raw`token|session(?:_?id)?|ticket|password|secret|authorization|(?:\b|${ENCODED}[\dA-F]{2})(?:pass|pwd|sid)`;
/** Such a name and what stands between it and its value: `token=`, `"token": `, `\"token\":`, `%22token%22%3A`. */
const SECRET = new RegExp(
  String.raw`(?:${NAMES})(?:["'\\\]]|${ENCODED}(?:22|5C|5D))*\s*(?:[:=>]|${ENCODED}3[AD])`,
  "i",
);

/**
 * The text for a log line or a report. The player's tokens are left out wherever they stand, and everything from the
 * value of the first secret on: where it ends, only the sender knows.
 */
export function maskSecrets(text: string, tokens = playerTokens()): string {
  const shown = tokens ? text.replace(tokens, "***") : text;
  const [name] = SECRET.exec(shown) ?? [];
  return name ? `${shown.slice(0, shown.indexOf(name) + name.length)}***` : shown;
}

/** The same for a value, as JSON text that can still be read. */
export function maskedJson(value: unknown): string {
  const tokens = playerTokens();
  return JSON.stringify(value, (name, member) => {
    if (SECRET.test(`${name}:`)) return "***";
    return typeof member === "string" ? maskSecrets(member, tokens) : member;
  });
}

/** Finds the tokens of the player, also as part of an address: "a+b" as "a%2Bb". */
function playerTokens(): RegExp | null {
  const user = engine.JsUserGet();
  if (!user) return null;
  const tokens = [
    engine.JsUser_GetSessionToken(user),
    engine.JsUser_GetKezSessionToken(user),
    engine.JsUser_GetAccessToken(user),
  ].filter(Boolean);
  const inAnyForm = tokens.map((token) =>
    token.replace(/\W/g, (character) => {
      const code = character.charCodeAt(0).toString(16);
      return `(?:\\${character}|${ENCODED}(?:${code}|${code.toUpperCase()}))`;
    }),
  );
  return tokens.length ? new RegExp(inAnyForm.join("|"), "g") : null;
}

/** A failure for a log line. The one of a text that is no JSON quotes a piece of it, which may be part of a secret. */
export function failureText(failure: unknown): string {
  const text = String(failure);
  return failure instanceof SyntaxError ? text.split(", ", 1)[0]! : maskSecrets(text);
}
