/*
 * Starts a sandbox for each row and checks the status and a piece of the answer, including a title
 * made from a path, an escaped script tag and an unknown application.
 */
import { expect, test } from "vitest";
import { startSandbox } from "../testing/start-sandbox";

test.each([
  ["/outside/help/adding-the-widget/", 200, "<h1>Adding the widget</h1>"],
  ["/outside/help/%3Cscript%3E", 200, "&lt;script&gt;"],
  ["/outside/quintaro/", 200, "<h1>Quintaro</h1>"],
  ["/outside/elsewhere/", 404, "not_found"],
  ["/downloads/win32/x64/app.exe", 200, "npm run desktop"],
])("serves %s with status %i", async (path, status, text) => {
  const { origin } = await startSandbox();
  const response = await fetch(origin + path);
  expect(response.status).toBe(status);
  expect(await response.text()).toContain(text);
});
