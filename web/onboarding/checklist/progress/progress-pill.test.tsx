/*
 * Runs the pill and the area around it in a browser page against the sandbox: the label at two
 * widths, the short celebration, the hint that shows once, and what is sent to the services. The
 * first cases give the pill fixed props, while the others let the area work from the state of a
 * workspace. That state is set up before rendering, and the checks poll until the page has caught
 * up with it.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { authService } from "@/services/auth/auth.instance";
import { getOnboardingProgressData } from "@/services/onboarding/progress.get";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { ChecklistProgressArea } from "./ChecklistProgressArea";
import { ChecklistProgressPill } from "./ChecklistProgressPill";

const pill = page.getByTestId("onboarding-checklist-progress-pill");

const getLook = () => pill.element().className;

// The name keeps the label where the narrow text drops it: 3 of 7 at 1024 reads "(3/7)" but is
// still named "Getting started (3/7)". At 7 of 7 the wide pill drops the count instead.
test.each([
  { width: 1280, completedCount: 3, text: "Getting started (3/7)", name: "Getting started (3/7)" },
  { width: 1024, completedCount: 3, text: "(3/7)", name: "Getting started (3/7)" },
  { width: 1280, completedCount: 7, text: "Getting started", name: "Getting started" },
  { width: 1024, completedCount: 7, text: "(7/7)", name: "(7/7)" },
])("at $width px, $completedCount of 7 steps read $text", async ({ width, completedCount, text, name }) => {
  await renderScreen(
    <ChecklistProgressPill
      label="Getting started"
      indicator={{ kind: "progress", completedCount, totalCount: 7 }}
      onClick={() => undefined}
    />,
    { width },
  );
  // A string matches part of the text, so it is the exact name that tells "Getting started" from
  // "Getting started (7/7)".
  await expect.element(page.getByRole("button", { name, exact: true })).toHaveTextContent(text);
});

test("celebrates each stage, and shows once where the checklist is when the user leaves it", async () => {
  await openWorkspace({ workspace: "new" });
  const { router, getUrl } = await renderScreen(<ChecklistProgressArea />, { at: "/onboarding/list" });
  await expect.element(pill).toHaveTextContent("Getting started (0/6)");
  await sandbox.startTicket({ from: "ada@customer.example", text: "Where is my order?" });
  await expect.element(pill).toHaveTextContent("Reach first goal");
  // The festive look has to be seen before its end is awaited, or the next poll could pass before
  // the celebration began.
  await expect.poll(getLook).toContain("pill--celebrating");
  await expect.poll(getLook).not.toContain("pill--celebrating");

  const hint = page.getByText("Your checklist is here");
  await router.navigate("/inbox/chats");
  await expect.element(hint).toBeVisible();
  // An element with aria-modal is enough to count as an open dialog. The hint only hides behind it
  // and returns once it is removed, as its key is still set.
  const dialog = document.createElement("div");
  dialog.ariaModal = "true";
  document.body.append(dialog);
  await expect.element(hint).not.toBeInTheDocument();
  dialog.remove();
  await expect.element(hint).toBeVisible();
  await page.getByRole("button", { name: "Close tooltip" }).click();
  await expect.element(hint).not.toBeInTheDocument();
  await pill.click();
  expect(getUrl()).toBe("/onboarding/list");
  // This leaves the checklist a second time, and the hint stays away because its first showing was
  // stored.
  await router.navigate("/reports");
  await expect.poll(getLook).toContain("pill--clickable");
  expect(hint.query()).toBeNull();
});

test("a support session records nothing", async () => {
  // Taken before the spy is in place, so that the other capabilities keep their real values.
  const capabilities = authService().getCapabilities();
  const spy = vi.spyOn(authService(), "getCapabilities");
  spy.mockReturnValue({ ...capabilities, shouldShowGhostLoginAlert: true });
  onTestFinished(() => spy.mockRestore());
  await openWorkspace({ workspace: "new" });
  await renderScreen(<ChecklistProgressArea />);
  await expect.element(pill).toHaveTextContent("Getting started (0/6)");
  await sandbox.startTicket({ from: "ada@customer.example", text: "Where is my order?" });
  await expect.element(pill).toHaveTextContent("Reach first goal");
  await expect.poll(getLook).toContain("pill--celebrating");
  await expect.poll(getLook).not.toContain("pill--celebrating");
  const log = await sandbox.getLog();
  expect(log.filter(({ name, method }) => name.endsWith("/api/progress") && method === "POST")).toEqual([]);
});

test("a workspace that has completed its checklist sees nothing of it", async () => {
  await renderScreen(<ChecklistProgressArea />);
  await expect.poll(getOnboardingProgressData).toMatchObject({ checklist_completed: true });
  // The query below doesn't wait, so the pill gets one frame to appear after the progress has
  // loaded.
  await new Promise(requestAnimationFrame);
  expect(pill.query()).toBeNull();
});

test("asks the chat service nothing for an admin without chats", async () => {
  await openWorkspace({ workspace: "moved", as: Teammate.Admin });
  const { account_id } = await accountQuery.ensure();
  await unwrap(accountsClient().setRoles(account_id, { roles: [{ product: "Quintaro", role: "norole" }] }));
  // Entries cached before the role change would still describe the admin with chats.
  queryClient().clear();
  await renderScreen(<ChecklistProgressArea />);
  await expect.element(pill).toBeVisible();
  // A request still on its way could reach the log after it has been read.
  await expect.poll(() => queryClient().isFetching()).toBe(0);
  expect(await sandbox.getPayloads("get_license_info")).toEqual([]);
});
