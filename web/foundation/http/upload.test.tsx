/*
 * Checks that uploads which fail before anything is sent resolve to an error instead of rejecting.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { createApiClient } from "./api-client";

/**
 * Spies on the prototype, so that it catches the requests which the client creates itself.
 */
const send = vi.spyOn(XMLHttpRequest.prototype, "send");
beforeEach(() => void send.mockClear());

// The signal is aborted from the start, so its "abort" event won't fire any more and has to be
// noticed by other means.
it("sends nothing for an upload that was aborted before it began", async () => {
  const client = createApiClient({ baseURL: `${location.origin}/` });
  const { error } = await client.post("files", { body: new FormData(), signal: AbortSignal.abort() });
  expect(error).toMatchObject({ status: 0, type: "internal", request: { method: "POST" } });
  expect(send).not.toHaveBeenCalled();
});

it("returns a credentials failure as the upload's error", async () => {
  const getCredentials = () => Promise.reject(new Error("Signed out"));
  const client = createApiClient({ baseURL: `${location.origin}/`, getCredentials });
  await expect(client.post("files", { body: new FormData() })).resolves.toMatchObject({
    result: null,
    error: { message: "Signed out" },
  });
});
