/*
 * Tests the rules for what the window may load, open or permit: URL scope, sign-in navigation,
 * external addresses and permission requests. Most tests are tables whose neighbouring rows differ
 * in one detail, so a failing row points to the rule that broke.
 */
import { session, shell } from "electron";
import { expect, it, vi } from "vitest";
import { createEvent } from "../stand-in/preventable-event";
import { WebContents } from "../stand-in/web-contents";
import { mockLaunch } from "../testing/mock-launch";
import { detectUrlScope } from "./detect-url-scope";
import { guardNavigation } from "./navigation-guard";
import { openExternal } from "./open-external";
import { handlePermissions, isPermitted } from "./permissions";

// The refused rows cover a public page outside /app/, the domain used as a prefix, the domain as a
// mere ending, another protocol, and text that is no URL.
it.each([
  ["app://-/app/inbox/chats?x=1#end", "/inbox/chats?x=1#end"],
  ["https://ruxo-app.example/app/inbox", "/inbox"],
  ["https://www.staging.ruxo-app.example/App/inbox?x=1", "/inbox?x=1"],
  ["https://ruxo-app.example/prices", undefined],
  ["https://ruxo-app.example.evil.example/app/inbox", undefined],
  ["https://evilruxo-app.example/app/inbox", undefined],
  ["ftp://ruxo-app.example/app/inbox", undefined],
  ["no address", undefined],
])("finds the application's path of %s", (address, path) => {
  mockLaunch();
  expect(detectUrlScope(address)).toEqual(path ? { isInternal: true, path } : { isInternal: false });
});

const config = { accountsUrl: "https://accounts.example/sign/", authClientId: "desktop" };

// Only the first row meets every condition; each other row breaks one of them: the client, the
// main frame or the host.
it.each([
  { url: "https://accounts.example/?client_id=desktop", isMainFrame: true, isPrevented: true },
  { url: "https://accounts.example/?client_id=other", isMainFrame: true, isPrevented: false },
  { url: "https://accounts.example/?client_id=desktop", isMainFrame: false, isPrevented: false },
  { url: "https://elsewhere.example/?client_id=desktop", isMainFrame: true, isPrevented: false },
])("keeps the sign-in out of the window: $url", ({ url, isMainFrame, isPrevented }) => {
  mockLaunch();
  const page = new WebContents();
  const load = vi.spyOn(page, "loadURL").mockResolvedValue();
  guardNavigation(page as never, config);
  // A server's redirect raises its own event, so both must be guarded alike.
  for (const name of ["will-navigate", "will-redirect"]) {
    const event = createEvent({ url, isMainFrame });
    page.emit(name, event);
    expect(event.defaultPrevented).toBe(isPrevented);
  }
  // Two prevented events load the application's own sign-in page twice; otherwise nothing is
  // loaded.
  expect(load.mock.calls).toEqual(isPrevented ? Array(2).fill(["app://-/app/auth/app-signin"]) : []);
});

it("hands web URLs, mail and telephone numbers to the system, and nothing that could run", async () => {
  mockLaunch();
  const open = vi.spyOn(shell, "openExternal").mockResolvedValue();
  const safe = ["https://example.com/", "mailto:a@example.com", "tel:+441234", "sms:+441234"];
  for (const address of [...safe, "file:///etc/passwd", "smb://host/share", "javascript:alert(1)", "program"]) {
    await openExternal(address);
  }
  // Comparing the full list of calls proves both that the first four pass in order and that the
  // last four never reach the system.
  expect(open.mock.calls.flat()).toEqual(safe);
});

it("lets a link of the page open no program that the application itself wouldn't open", () => {
  mockLaunch();
  const handle = vi.spyOn(session.defaultSession, "setPermissionRequestHandler");
  handlePermissions([]);
  // Takes the handler that handlePermissions registered, so the test can ask it directly as
  // Electron would.
  const [ask] = handle.mock.lastCall as unknown as [(...parameters: unknown[]) => void];
  // A request without an address must be refused too, not treated as harmless.
  const answers = ["mailto:a@example.com", "program:run", undefined].map((externalURL) => {
    const answer = vi.fn();
    ask(null, "openExternal", answer, { requestingUrl: "app://-/app/inbox", externalURL });
    return answer.mock.lastCall;
  });
  expect(answers).toEqual([[true], [false], [false]]);
});

// A frame from a listed origin gets clipboard writing but not notifications. The fourth row begins
// with the listed origin's text yet has another host, so comparing prefixes would wrongly admit
// it.
it.each([
  ["notifications", "app://-/", true],
  ["clipboard-sanitized-write", "https://apps.example/widget", true],
  ["notifications", "https://apps.example/widget", false],
  ["clipboard-sanitized-write", "https://apps.example.evil.example/", false],
  ["media", undefined, false],
])("responds to a request for %s from %s with %s", (permission, requester, answer) => {
  expect(isPermitted(permission, requester, ["https://apps.example"])).toBe(answer);
});
