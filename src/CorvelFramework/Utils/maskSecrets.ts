// JSON text may stand inside of JSON text or of a query: its quotes are escaped then.
const QUOTE = String.raw`\\*["']|(?:%5C)*%22`;
const NAME = String.raw`(?:token|session|ticket|password|secret)[\w-]*(?:${QUOTE})?\s*(?:[:=>]|%3A)\s*`;
const QUOTED = String.raw`(${QUOTE}).*?(?:(?<!\\|%5C)\2|$)`;
const LIST_OR_RECORD = String.raw`[[{][^\]}]*`;
const WORD = String.raw`[^\s,;&<{}[\]]+`;
const SECRETS = new RegExp(`(${NAME})(?:${QUOTED}|${LIST_OR_RECORD}|${WORD})`, "gis");

/** The text for a log line: what stands under a name like "sessionToken" or "ticket" is left out. */
export function maskSecrets(text: string): string {
  return text.replace(SECRETS, (_secret, name: string, quote = "") => `${name}${quote}***${quote}`);
}

/** A failure for a log line. The one of a text that is no JSON quotes a piece of it, which may be part of a secret. */
export function failureText(failure: unknown): string {
  return maskSecrets(String(failure).replace(/, [."].* is not valid JSON$/s, ""));
}
