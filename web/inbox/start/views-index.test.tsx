/*
 * Opens the Views path against a sandboxed workspace and checks where the redirect ends, once for
 * each outcome of an agent with chat access.
 */
import { expect, test } from "vitest";
import { seedArchiveViews } from "@/services/user-configuration/archive-views";
import { storeQuery } from "@/services/user-configuration/store.get";
import { openWorkspace, renderScreen, routeOf, sandbox } from "@/testing/render-screen";
import * as viewsIndex from "./views-index.route";

/**
 * The catch-all route gives every target something to render. The URL is polled because the loader
 * redirects asynchronously.
 */
async function expectLanding(path: string) {
  const routes = [routeOf("/inbox/views", viewsIndex), { path: "*", element: <p>Content</p> }];
  const screen = await renderScreen(routes, { at: "/inbox/views" });
  await expect.poll(screen.getUrl).toContain(path);
}

test("Views opens Messenger once it is onboarded", () => expectLanding("/inbox/chats/messenger?channel=messenger"));

// The store is loaded before the view is seeded into it. The expected path stops before the view's
// ID, as a partial match is enough.
test("without Messenger, a saved view goes before its setup screen", async () => {
  await openWorkspace({ workspace: "new" });
  await storeQuery.ensure();
  await seedArchiveViews([{ label: "Missed chats", filters: "replied=0" }]);
  await expectLanding("/inbox/chats/views/");
});

// Requests matching `views` fail here, so this also covers views that can't be loaded.
test("without any view, Messenger's setup screen opens", async () => {
  await openWorkspace({ workspace: "new" });
  await sandbox.setFaults({ fail: [{ match: "views", status: 500 }] });
  await expectLanding("/inbox/channel-promo/messenger");
});

test("when the channel's state can't be read, all chats open", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "list_license_properties", status: 500 }] });
  await expectLanding("/inbox/chats/all");
});
