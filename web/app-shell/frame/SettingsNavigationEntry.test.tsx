/*
 * Checks who sees the warning badge on the settings entry when a channel is broken, and that it
 * goes away after the repair. Both tests share one set-up and differ in the teammate who is signed
 * in.
 */
import { expect, test } from "vitest";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { queryClient } from "@/foundation/query/query-client.instance";
import { telegramBotsQuery } from "@/services/telegram/telegram-bots.list";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { SettingsNavigationEntry } from "./SettingsNavigationEntry";

async function renderWithBrokenChannel(as: string) {
  await openWorkspace({ as });
  // One of the sample workspace's clients would keep the badge.
  await sandbox.setFaults({ fail: [{ match: "/clients", status: 400 }] });
  // The channel is connected first and then made to fail, before the entry is rendered.
  await sandbox.connectChannel("telegram");
  await sandbox.failChannel("telegram");
  const screen = await renderScreen(<AppFrame navigation={<SettingsNavigationEntry />} />);
  return { entry: screen.getByRole("link", { name: /Settings/ }), badge: screen.getByText("!") };
}

test("points an admin to the settings for as long as a channel is broken", async () => {
  const { badge } = await renderWithBrokenChannel(Teammate.Admin);
  await expect.element(badge).toBeVisible();
  await sandbox.connectChannel("telegram");
  // Makes the mounted entry fetch the bots again.
  await telegramBotsQuery.invalidate();
  await expect.element(badge).not.toBeInTheDocument();
});

test("doesn't bother those who can't mend the channel", async () => {
  const { entry, badge } = await renderWithBrokenChannel(Teammate.Agent);
  await expect.element(entry).toBeVisible();
  // Without this wait the badge could be missing merely because the requests were still running.
  await expect.poll(() => queryClient().isFetching()).toBe(0);
  await expect.element(badge).not.toBeInTheDocument();
});
