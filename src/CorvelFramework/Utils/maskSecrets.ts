const SECRETS = /([\w-]*(?:token|session|ticket|password|secret)[\w-]*\\*["']?\s*[:=]\s*\\*["']?)[^\s"'\\,;&{}[\]]+/gi;

/** The text for a log line: what stands under a name like "sessionToken" or "ticket" is left out. */
export function maskSecrets(text: string): string {
  return text.replace(SECRETS, "$1***");
}
