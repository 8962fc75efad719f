import { engine } from "#engine";

/** The start of an encoded character. It grows each time that an address becomes part of another: %22, %2522. */
const ENCODED = "%(?:25)*";
/** How names of secrets end: "accessToken", "%22pwd". Short endings must be whole words: "bypass" names no secret. */
const NAMES = String.raw`token|session(?:_?id)?|ticket|password|secret|authorization|(?:\b|${ENCODED}[\dA-F]{2})(?:pass|pwd|sid)`;
/**
 * The name of a secret and all that stands before its value: `token=`, `"token": `, `\"token\":`, `%22token%22%3A`.
 * Leaves out empty values, as in `token=&id=1` and `"token":"",`.
 */
const SECRET = new RegExp(
  String.raw`(?:${NAMES})(?:["'\\\]]|${ENCODED}(?:22|5C|5D))*\s*(?:[:=>]|${ENCODED}3[AD])(?!&\w+=|\s*""[,}])`,
  "i",
);

/** Engines give short texts such as "null" to a player without a token: these are no secrets. */
const SHORTEST_TOKEN = 10;

/**
 * Masks the player's tokens in a text for the log or a report, and everything from the value of the first secret on:
 * only the sender knows where that value ends.
 */
export function maskSecrets(text: string, tokens = playerTokens()): string {
  const shown = tokens ? text.replace(tokens, "***") : text;
  const found = SECRET.exec(shown);
  return found ? `${shown.slice(0, found.index + found[0].length)}***` : shown;
}

/** The JSON text of a value in which secrets are masked; it can still be parsed. */
export function maskedJson(value: unknown): string {
  const tokens = playerTokens();
  return JSON.stringify(value, (name, member) => {
    if (SECRET.test(`${name}:`)) return "***";
    return typeof member === "string" ? maskSecrets(member, tokens) : member;
  });
}

/** A pattern that finds the player's tokens, also as part of an address: "a+b" as "a%2Bb". Null if there are none. */
function playerTokens(): RegExp | null {
  const user = engine.JsUserGet();
  if (!user) return null;
  const tokens = [
    engine.JsUser_GetSessionToken(user),
    engine.JsUser_GetKezSessionToken(user),
    engine.JsUser_GetAccessToken(user),
  ].filter((token) => token?.length >= SHORTEST_TOKEN);
  const inAnyForm = tokens.map((token) =>
    token.replace(/\W/g, (character) => {
      const code = character.charCodeAt(0).toString(16);
      return `(?:\\${character}|${ENCODED}(?:${code}|${code.toUpperCase()}))`;
    }),
  );
  return tokens.length ? new RegExp(inAnyForm.join("|"), "g") : null;
}

/**
 * The text of an error for a log line. What `JSON.parse` quotes in its errors may hold a secret: such a text ends at
 * the first comma or quotation mark, but a single quoted character stays, as in "Unexpected token '<'".
 */
export function failureText(failure: unknown): string {
  const text = String(failure);
  return failure instanceof SyntaxError ? /^(?:[^,"']|(["']).\1)*/su.exec(text)![0] : maskSecrets(text);
}
