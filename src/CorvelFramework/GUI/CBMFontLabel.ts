import { CProxy } from "#CorvelFramework/CProxy";
import { CSprite } from "#CorvelFramework/CSprite";
import { isInstance } from "#CorvelFramework/Utils/isInstance";
import { engine } from "#engine";

/** A text in one bitmap font. Screens mostly take labels from their compositions. */
export class CBMFontLabel extends CSprite {
  constructor(font: CProxy | string) {
    super(isInstance(font, CProxy) ? font : new CProxy(engine.JsBMFontLabel(font)));
  }

  /** A "\n" starts a new line. */
  SetText(text: string): this {
    engine.JsBMFontLabelSetText(this.engineHandle, text);
    return this;
  }

  GetText(): string {
    return engine.JsBMFontLabelGetText(this.engineHandle);
  }

  /** Flags of the engine's `EFontAligment`. */
  SetAligment(alignment: number): this {
    engine.JsBMFontLabelSetAligment(this.engineHandle, alignment);
    return this;
  }

  GetAligment(): number {
    return engine.JsBMFontLabelGetAligment(this.engineHandle);
  }

  GetWidth(): number {
    return engine.JsBMFontLabelGetWidth(this.engineHandle);
  }

  GetHeight(): number {
    return engine.JsBMFontLabelGetHeight(this.engineHandle);
  }

  /** Scales the label down if it is too wide, and returns whether it was. A shorter text doesn't scale it up again. */
  SetScaleToWidth(trimWidth: number): boolean {
    const width = this.GetWidth();
    if (width <= trimWidth) return false;
    const scale = trimWidth / width;
    this.SetScale([scale, scale]);
    return true;
  }

  SetLineWidth(lineWidth: number) {
    engine.JsBMFontLabel_SetLineWidth(this.engineHandle, lineWidth);
  }

  /** The width of any text in the label's font. */
  GetWordWidth(text: string): number {
    return engine.JsBMFontLabel_GetWordWidth(this.engineHandle, text);
  }

  ScaleByWidthLimit(width: number, onlyWidth = false) {
    engine.JsBMFontLabel_ScaleByWidthLimit(this.engineHandle, width, onlyWidth);
  }

  FitWithText(size: readonly number[]) {
    engine.JsBMFontLabel_FitWithText(this.engineHandle, size[0]!, size[1]!);
  }

  /** Breaks the text into at most `allowLines` lines; dots mark a cut. */
  BreakWithDotsWL(widthLimit: number, allowLines: number) {
    engine.JsBMFontLabel_BreakWithDotsWL(this.engineHandle, widthLimit, allowLines);
  }

  override GetCopy(): CBMFontLabel {
    return new CBMFontLabel(new CProxy(engine.JsNodeGetCopy(this.engineHandle)));
  }
}
