/** The callback for several ends of one thing: only the first of them counts. */
export function once(callback: (() => void) | null | undefined): () => void {
  let isCalled = false;
  return () => {
    if (isCalled) return;
    isCalled = true;
    callback?.();
  };
}
