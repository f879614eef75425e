import { onTestFinished, vi } from "vitest";

/** Holds back the HTTP requests whose URL matches. The function that it returns lets them go, and awaits their responses. */
export function holdRequests(pattern: RegExp): () => Promise<void> {
  const send = globalThis.fetch;
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const held: Promise<unknown>[] = [];
  const spy = vi.spyOn(globalThis, "fetch").mockImplementation((input, init) => {
    if (!pattern.test(input instanceof Request ? input.url : String(input))) return send(input, init);
    const response = released.then(() => send(input, init));
    held.push(response.then((result) => result.clone().text()));
    return response;
  });
  onTestFinished(() => spy.mockRestore());
  return async () => {
    release();
    await Promise.all(held);
    await new Promise((resolve) => requestAnimationFrame(resolve));
  };
}
