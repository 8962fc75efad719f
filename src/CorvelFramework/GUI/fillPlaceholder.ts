import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";

/** Puts a value in the place of the first placeholder like "[value]", between the words that the art has around it. */
export function fillPlaceholder(label: CBMFontLabel | null | undefined, placeholder: string, value: unknown) {
  label?.SetText(label.GetText().replace(placeholder, () => String(value)));
}
