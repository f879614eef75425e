/*
 * Covers the desktop application's helpers: platform detection, the choice of installer and store
 * links, the 90-day rule for active users and the daily note of use. User agents are passed in as
 * strings, the clock is frozen where a time limit is tested, and the reporting test runs against a
 * mocked service whose recorded requests it inspects.
 */
import { afterEach, expect, it, vi } from "vitest";
import { mockService } from "@/testing/mock-service";
import { ClientType, getClientId } from "../configuration/properties/client-types";
import { getStoreKeys } from "../user-configuration/store-utils";
import { getDesktopDownloadLink, getMobileStoreLink } from "./download-links";
import { isActiveDesktopAppUser, isActiveDesktopAppUserCached } from "./is-active-desktop-app-user";
import { getMobilePlatform } from "./platforms";
import { reportDesktopAppUse } from "./report-desktop-app-use";

// Keeps a frozen clock or a stubbed global from leaking into the next test.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// Some rows depend on the order of the checks: the iPhone string also contains "Mac OS X", and the
// Huawei one also contains "Android". Desktop Linux matches no platform, so it gets null instead
// of a link.
it.each([
  ["Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7)", null, /\.dmg$/],
  ["Mozilla/5.0 (Windows NT 10.0; Win64; x64)", null, /\.exe$/],
  ["Mozilla/5.0 (X11; Linux x86_64)", null, null],
  ["Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X)", "iOS", null],
  ["Mozilla/5.0 (Linux; Android 10; HUAWEI P30)", "Huawei", null],
  ["Mozilla/5.0 (Linux; Android 14; Pixel 8)", "Android", null],
])("%s is of the mobile platform %s and gets the installer %s", (userAgent, platform, installer) => {
  expect(getMobilePlatform(userAgent)).toBe(platform);
  const link = getDesktopDownloadLink({ userAgent });
  if (installer) expect(link).toMatch(installer);
  else expect(link).toBeNull();
});

it("leads each phone to its own store, others to Google's", () => {
  expect((["iOS", "Huawei", "Android", null] as const).map((platform) => getMobileStoreLink(platform))).toEqual([
    expect.stringContaining("app-store"),
    expect.stringContaining("app-gallery"),
    expect.stringContaining("google-play"),
    expect.stringContaining("google-play"),
  ]);
});

it("sends to the public page where there is no installer", () => {
  // The empty overrides replace the default links as a whole, so Windows is recognized but has no
  // installer link, and the public page steps in.
  expect(getDesktopDownloadLink({ userAgent: "Windows", overrides: {} })).toMatch(/\/download-ruxo-app$/);
});

it("treats anyone who used the desktop application in the last 90 days as an active user", () => {
  // With the clock frozen, the limit computed below equals the one that the tested code computes,
  // to the millisecond.
  vi.useFakeTimers({ now: new Date("2026-06-15T12:00:00Z") });
  const { KEY_ID: key_id, NAME: key_name } = getStoreKeys().DESKTOP_APP.LAST_USED_AT;
  const isActive = (value: unknown) =>
    isActiveDesktopAppUser({
      data: [
        {
          client_id: getClientId(ClientType.RUXO_APP) ?? "",
          values: [{ key_id, key_name, value_type: "string", value }],
        },
      ],
    });
  const limit = new Date();
  limit.setDate(limit.getDate() - 90);
  // The comparison is strict: a use exactly 90 days ago no longer counts, one a second later does.
  // The number 5 fails because only strings are read as dates.
  expect([limit.toISOString(), new Date(+limit + 1000).toISOString(), "", 5].map(isActive)).toEqual([
    false,
    true,
    false,
    false,
  ]);
  expect(isActiveDesktopAppUser(undefined)).toBe(false);
});

it("notes the use of the desktop application once a day", async () => {
  const { KEY_ID } = getStoreKeys().DESKTOP_APP.LAST_USED_AT;
  const requests = mockService({ store: { data: [] }, [KEY_ID]: {} });
  await reportDesktopAppUse();
  await reportDesktopAppUse();
  // Two calls lead to one read and one write. The second call finds the time that the first put
  // into the cached store, sees that it is less than a day old and returns before sending.
  expect(requests.map(({ method, body }) => [method, body])).toEqual([
    ["GET", undefined],
    ["PUT", { value: expect.stringMatching(/^\d{4}-.*Z$/) }],
  ]);
  // The synchronous check reads the same cached store, so it sees the new value without another
  // request.
  expect(isActiveDesktopAppUserCached()).toBe(true);
});
