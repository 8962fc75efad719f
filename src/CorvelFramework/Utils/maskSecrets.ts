/** The names of secrets, in JSON text, in a query and in JSON text within a query. */
const SECRETS =
  /((?:token|session|ticket|password|secret)[\w-]*(?:\\*["']|%22)?\s*(?:[:=]|%3A)\s*(?:\\*["']|%22)?)(?:(?!%22)[^\s"'\\,;&{}[\]])+/gi;

/** The text for a log line: what stands under a name like "sessionToken" or "ticket" is left out. */
export function maskSecrets(text: string): string {
  return text.replace(SECRETS, "$1***");
}
