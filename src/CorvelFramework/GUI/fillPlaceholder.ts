import type { CBMFontLabel } from "#CorvelFramework/GUI/CBMFontLabel";

/** Puts a value in the place of `placeholder`, such as "[value]", in the text that the label has from the art. */
export function fillPlaceholder(label: CBMFontLabel | null | undefined, placeholder: string, value: unknown) {
  label?.SetText(label.GetText().replace(placeholder, () => String(value)));
}
