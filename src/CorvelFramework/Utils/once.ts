/** Returns a callback that works only the first time, for something that may end in several ways. */
export function once(callback: (() => void) | null | undefined): () => void {
  let isCalled = false;
  return () => {
    if (isCalled) return;
    isCalled = true;
    callback?.();
  };
}
