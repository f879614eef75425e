/*
 * Runs the installed-applications query and its hooks against a sandbox workspace. The first two
 * tests inject faults into the service's answers; the last one renders the hooks' results as a
 * single line of text.
 */
import { expect, test } from "vitest";
import { getConfig } from "@/foundation/config/config.instance";
import { queryClient } from "@/foundation/query/query-client.instance";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { applicationsApi } from "./applications.instance";
import { ensureInstalledApplications, installedApplicationsQuery } from "./applications.list-installed";
import { useGetInstalledAppBySlug, useInstalledAppData, useInstalledApps } from "./use-installed-apps";

test("missing channel applications are installed, and one that fails is tried with the next list", async () => {
  await openWorkspace();
  const { smsAppId, whatsappAppId } = getConfig().omnichannels;
  await Promise.all([smsAppId, whatsappAppId].map((id) => applicationsApi().uninstall(id, "")));
  // The fault is used up by one request, so the second list can install the application.
  await sandbox.setFaults({ fail: [{ match: `${smsAppId}/install`, status: 400, times: 1 }] });
  const first = await ensureInstalledApplications();
  // New ids are appended after the listed ones, which puts the only successful installation last.
  expect(first.at(-1)).toBe(whatsappAppId);
  expect(first).not.toContain(smsAppId);
  // The first list stays fresh for 15 minutes and would be returned again; a `staleTime` of 0
  // forces a new fetch.
  expect(await queryClient().fetchQuery({ ...installedApplicationsQuery, staleTime: 0 })).toContain(smsAppId);
});

test("an organization without the right has no applications, and installs none", async () => {
  await openWorkspace();
  await sandbox.setFaults({ fail: [{ match: "applications/installed", status: 403 }] });
  expect(await ensureInstalledApplications()).toEqual([]);
});

/**
 * Joins the four results with " | ". The filtered names are a nested array, which turns into text
 * with bare commas, as in "Bloom Club,Delivery planner".
 */
function Names() {
  const names = [
    useInstalledApps().length,
    useInstalledApps({ withSideNavFilter: true }).map(({ name }) => name),
    useGetInstalledAppBySlug(getConfig().productIntegrations.fernholtAppId)?.name,
    useInstalledAppData("app-clubtickets")?.name ?? "not installed",
  ];
  return <p>{names.join(" | ")}</p>;
}

test("hidden applications are left out of the lists, but found by their id", async () => {
  await openWorkspace();
  // Installed before rendering, so that the first fetch of the list already contains it.
  await applicationsApi().install("app-clubchats");
  const screen = await renderScreen(<Names />);
  await expect.element(screen.getByText("8 | Bloom Club,Delivery planner | Tickets | not installed")).toBeVisible();
});
