import { expect, test } from "vitest";
import { AppFrame } from "@/design-system/app-frame/AppFrame";
import { telegramBotsQuery } from "@/services/telegram/telegram-bots.list";
import { openWorkspace, renderScreen, sandbox, Teammate } from "@/testing/render-screen";
import { SettingsNavigationEntry } from "./SettingsNavigationEntry";

test("points to the settings for as long as a channel is broken", async () => {
  await openWorkspace({ as: Teammate.Agent });
  await sandbox.connectChannel("telegram");
  await sandbox.failChannel("telegram");
  const screen = await renderScreen(<AppFrame navigation={<SettingsNavigationEntry />} />);
  const badge = screen.getByText("!");
  await expect.element(badge).toBeVisible();
  await sandbox.connectChannel("telegram");
  await telegramBotsQuery.invalidate();
  await expect.element(badge).not.toBeInTheDocument();
});
