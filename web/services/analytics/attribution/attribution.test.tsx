/*
 * Runs the attribution code against the real storage, cookies and links of the test page. Most
 * tests simulate a visit by passing a URL and setting the mocked referrer, then look at the stored
 * values or at the links that were decorated. Storage, cookies and page content are cleared around
 * each test, because they would otherwise carry over.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { readCookies, writeCookie } from "@/foundation/storage/cookies";
import { initAttributionStore } from "./attribution-store";
import { initClickIdMetrics, readAwinClickId } from "./click-ids";
import { crossDomainLinker } from "./cross-domain-linker";
import { decorateExternalUrl, initMarketingAttribution, openExternalLink } from "./cross-domain-links";
import { decorateLinks } from "./decorate-links";
import { buildLinkerValue, readLinkerParam } from "./linker-value";

const HERE = "https://ruxo-app.example/app/";
const OWN = "https://quintaro.example/pricing";
const OUTSIDE = "https://other.example/";

/**
 * Read by the `document.referrer` mock at each access, so a test can change it between two visits.
 */
let referrer = "";

function clear(): void {
  localStorage.clear();
  sessionStorage.clear();
  // A maximum age of 0 makes the browser drop the cookie.
  for (const name of Object.keys(readCookies())) writeCookie(name, "", { maxAge: 0 });
  document.body.innerHTML = "";
}

beforeEach(() => {
  clear();
  referrer = "";
  vi.spyOn(document, "referrer", "get").mockImplementation(() => referrer);
});
afterEach(() => {
  clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Merges both updated records, so tests can check a value without knowing which storage holds it.
 */
const visit = (query: string) => {
  const { updatedLocalData, updatedSessionData } = initAttributionStore({ url: HERE + query });
  return { ...updatedSessionData, ...updatedLocalData };
};

const addLink = (href: string, rel = "") => {
  const link = Object.assign(document.createElement("a"), { href, rel, textContent: "Link" });
  document.body.append(link);
  return link;
};

const getParams = (url: string) => Object.fromEntries(new URL(url).searchParams);

it("our own campaign ends the partner attribution, unless the visitor comes from an external site", () => {
  expect(visit("?partner_id=7").partner_id).toBe("7");
  referrer = OUTSIDE;
  // The external referrer keeps the partner and also fills in the missing `utm_source`.
  expect(visit("?utm_medium=email")).toMatchObject({ partner_id: "7", utm_source: OUTSIDE, referrer: OUTSIDE });
  referrer = "";
  expect(visit("?utm_medium=email").partner_id).toBeUndefined();
  // The partner was the only long-term value, so its timestamp has to be gone as well.
  expect(localStorage.length).toBe(0);
});

it("keeps the first landing page of a session and replaces a campaign as a whole", () => {
  visit("start?utm_source=a&utm_term=b&internal_campaign=c");
  // The second visit brings only `utm_campaign`, which still clears `utm_term`.
  // `internal_campaign` isn't part of that group and stays, as does the first landing page,
  // without its query.
  expect(visit("next?utm_campaign=d")).toMatchObject({
    landing_page: `${HERE}start`,
    utm_campaign: "d",
    utm_term: undefined,
    internal_campaign: "c",
  });
});

it("forgets a partner after its time", () => {
  visit("?a=7&eam_external_id=no%20number");
  // `a` is accepted as the short form of `partner_id`. The customer number is dropped, because its
  // decoded value contains a space.
  expect(JSON.parse(localStorage.getItem("ruxo.attribution.local") ?? "")).toEqual({ partner_id: "7" });
  // 91 days is one day past the lifetime of the local record.
  vi.useFakeTimers({ now: Date.now() + 91 * 86_400_000 });
  expect(visit("").partner_id).toBeUndefined();
});

it("passes attribution on to our other sites alone, as far as each link allows", () => {
  const [plain, campaign, noFollow, noReferrer, outside] = [
    addLink(OWN),
    addLink(`${OWN}?utm_source=own`),
    addLink(OWN, "nofollow"),
    addLink(OWN, "noopener noreferrer"),
    addLink(`${OUTSIDE}?to=quintaro.example`),
  ];
  document.body.insertAdjacentHTML("beforeend", `<form action="${OWN}"></form>`);
  referrer = OUTSIDE;
  visit("?utm_source=mail&partner_id=7");
  expect(getParams(plain?.href ?? "")).toMatchObject({ utm_source: "mail", partner_id: "7", referrer: OUTSIDE });
  expect(getParams(campaign?.href ?? "")).toMatchObject({ partner_id: "7" });
  expect(noFollow?.href).toContain("partner_id=7");
  expect(noReferrer?.href).toContain("partner_id=7");
  // The address mentions our domain only in its query, which must not make it one of our sites.
  expect(outside?.href).toBe(`${OUTSIDE}?to=quintaro.example`);
  // Forms have no query to extend in this check: the value has to arrive as a field of the form.
  expect(new FormData(document.forms[0]).get("partner_id")).toBe("7");
});

it("keeps the click ids of the URL, and knows the newest affiliate click", () => {
  const link = addLink(OWN);
  initClickIdMetrics({ url: `${HERE}?gclid=g1&unknown=1` });
  // The parameter `unknown` is neither stored nor passed on to the link.
  expect(readCookies()).toEqual({ gclid: "g1" });
  expect(getParams(link.href)).toEqual({ gclid: "g1" });

  writeCookie("_aw_sn_1", "1_100_a", { maxAge: 60 });
  writeCookie("awin_awc", "1_200_b", { maxAge: 60 });
  // The middle part of the value decides which click is newest: 200 beats 100 here, and 300 beats
  // both further down.
  expect(readAwinClickId("1")).toEqual({ awc: "1_200_b" });
  writeCookie("awin_sn_awc", "1_300_c", { maxAge: 60 });
  expect(readAwinClickId()).toEqual({ awc: "1_300_c", sn: "1" });

  link.href = `${OWN}?sn=1`;
  decorateLinks(["quintaro.example"], { awc: "x" });
  // The new click id comes without `sn`, so the `sn` already on the link has to go.
  expect(getParams(link.href)).toEqual({ awc: "x" });
});

it("passes analytics cookies to another site in the URL, and reads them back", () => {
  expect(buildLinkerValue()).toBe("");
  writeCookie("_ga", "GA1.2.123.456", { maxAge: 60 });
  writeCookie("_gcl_au", "1.1.789.é", { maxAge: 60 });
  // Only `Date` is faked, so real timers keep running.
  vi.useFakeTimers({ now: Date.parse("2026-03-01T12:00:30Z"), toFake: ["Date"] });
  const linker = buildLinkerValue();
  const url = location.pathname + location.search;
  // The value is read from the page's own address, so it is placed there without a navigation; the
  // last line of this block restores the address.
  history.replaceState(history.state, "", `#_gl=${linker}`);
  expect(readLinkerParam({ checkFingerprint: true })).toEqual({ _ga: "123.456", _gcl_au: "789.é" });
  vi.setSystemTime(Date.parse("2026-03-01T12:01:00Z"));
  // Half a minute later, in the next clock minute, the fingerprint no longer matches; without that
  // check the value can still be read.
  expect(readLinkerParam({ checkFingerprint: true })).toBeNull();
  expect(readLinkerParam()).not.toBeNull();
  history.replaceState(history.state, "", url);

  const allowedDomains = ["quintaro.example"];
  // Neither address is on an allowed domain, so there is no result at all.
  expect(crossDomainLinker.decorate({ entity: [OUTSIDE, location.href], allowedDomains })).toBeUndefined();
  const [decorated] = crossDomainLinker.decorate({ entity: OWN, allowedDomains, useFragment: true }) ?? [];
  expect(decorated).toMatch(/^https:\/\/quintaro\.example\/pricing#_gl=1\*/);
});

it("decorates a link when it is clicked, and URLs that the page opens itself", () => {
  initMarketingAttribution({ url: `${HERE}?partner_id=7` });
  // The link is added after the initialization, so only the click can have decorated it.
  const link = addLink(OWN);
  // Keeps the click from leaving the test page.
  link.addEventListener("click", (event) => event.preventDefault());
  link.click();
  expect(getParams(link.href)).toMatchObject({ partner_id: "7" });

  expect(getParams(decorateExternalUrl(OWN))).toMatchObject({ partner_id: "7" });
  // Foreign, unparsable and relative addresses come back unchanged.
  expect([OUTSIDE, "not an address", "/inbox"].map(decorateExternalUrl)).toEqual([OUTSIDE, "not an address", "/inbox"]);
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  openExternalLink(OWN);
  expect(open.mock.calls[0]?.[0]).toContain("partner_id=7");
});
