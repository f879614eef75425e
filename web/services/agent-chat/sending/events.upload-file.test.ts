/*
 * Runs an upload against a fake XMLHttpRequest that records what it is sent and answers at once,
 * then checks the returned URL, the target address, the form's fields and the progress callback.
 */
import { expect, test, vi } from "vitest";
import { mockToken } from "@/testing/mock-token";
import { uploadFile } from "./events.upload-file";

mockToken();

/** A minimal fake XMLHttpRequest that responds as soon as it is sent. */
class FakeRequest extends EventTarget {
  /**
   * Static, so the test can inspect requests without holding the instance, which the client
   * creates itself.
   */
  static sent: { url: string; body: FormData }[] = [];
  upload = new EventTarget();
  status = 200;
  statusText = "OK";
  responseText = '{"url":"https://files.example/a.png"}';
  url = "";
  open(_: string, url: string): void {
    this.url = url;
  }
  setRequestHeader(): void {}
  getAllResponseHeaders(): string {
    return "";
  }
  send(body: FormData): void {
    FakeRequest.sent.push({ url: this.url, body });
    // Upload progress is dispatched on `upload`, while completion is dispatched on the request
    // itself. Progress goes first, because `load` ends the request.
    this.upload.dispatchEvent(new Event("progress"));
    this.dispatchEvent(new Event("load"));
  }
}

test("uploads a file as form data and reports its progress", async () => {
  vi.stubGlobal("XMLHttpRequest", FakeRequest);
  const onProgress = vi.fn();
  const file = new File(["x"], "a.png");
  await expect(uploadFile({ file, onProgress })).resolves.toEqual({ url: "https://files.example/a.png" });
  expect(FakeRequest.sent[0]?.url).toBe("http://localhost:4780/services/quintaro/v3.5/agent/action/upload_file");
  expect([...(FakeRequest.sent[0]?.body.keys() ?? [])]).toEqual(["file"]);
  expect(onProgress).toHaveBeenCalledOnce();
});
