/*
 * Checks over HTTP how the sandbox serves files and which errors it answers with. Each test case
 * starts a sandbox of its own, so none depends on what another has stored.
 */
import { expect, test } from "vitest";
import { startSandbox } from "../../testing/start-sandbox";

test("stores a file, shows images inline and offers the rest for download", async () => {
  const { origin, signIn } = await startSandbox();
  const token = await signIn();
  // Uploads a file and fetches it again from the URL in the answer, this time without the token.
  const upload = async (name: string, type: string) => {
    const form = new FormData();
    // The content is the same script for every type, so the headers can only follow from the
    // declared type.
    form.append("file", new File(["<script>alert(1)</script>"], name, { type }));
    const response = await fetch(`${origin}/services/quintaro/v3.5/agent/action/upload_file`, {
      method: "POST",
      headers: { Authorization: `Bearer ${token}` },
      body: form,
    });
    return fetch((await response.json()).url);
  };
  // The umlaut and the space show that a name survives being encoded in the URL.
  const image = await upload("übersicht 1.png", "image/png");
  expect(image.headers.get("Content-Type")).toBe("image/png");
  const page = await upload("page.html", "text/html");
  expect(page.headers.get("Content-Type")).toBe("application/octet-stream");
  expect(page.headers.get("Content-Disposition")).toBe("attachment");
});

// Each row gives a path, a body, and the status and error type expected for them.
test.each([
  ["/v3.6/agent/action/list_chats", { limit: 0 }, 422, "validation"],
  ["/v3.6/agent/action/list_chats", { page_id: "made up" }, 422, "validation"],
  ["/v3.6/agent/action/list_chats", { filters: "all" }, 422, "validation"],
  ["/v3.6/agent/action/get_chat", {}, 422, "validation"],
  ["/v3.6/agent/action/get_chat", { chat_id: "nowhere" }, 404, "not_found"],
  ["/v3.5/agent/action/start_chat", { chat: { users: [] } }, 404, "not_found"],
  ["/v3.5/agent/action/upload_file", {}, 422, "validation"],
  ["/v3.5/configuration/action/get_agent", { id: "nobody" }, 404, "not_found"],
  ["/v3.5/configuration/action/nothing", {}, 404, "not_found"],
  ["/nowhere", {}, 404, "not_found"],
])("refuses %s with %o", async (path, body, status, type) => {
  const { call, signIn } = await startSandbox();
  // The caller is signed in, so that a refusal is due to the path or the body and not to a missing
  // token.
  const answer = await call(`/services/quintaro${path}`, body, { token: await signIn() });
  expect(answer).toMatchObject({ status, body: { error: { type, message: expect.any(String) } } });
});

// No token gives 401, and a valid one of an agent without access to chats gives 403. An unknown
// path gives 404 even without a token.
test("lets only those in who have chats", async () => {
  const { call, signIn } = await startSandbox();
  const list = (token?: string) => call("/services/quintaro/v3.6/agent/action/list_chats", {}, { token });
  expect((await list()).status).toBe(401);
  expect((await list(await signIn("grace@birchandbloom.example"))).status).toBe(403);
  expect((await call("/services/quintaro/nowhere")).status).toBe(404);
});
